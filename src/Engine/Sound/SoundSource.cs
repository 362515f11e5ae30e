namespace Kettlorum.Engine;

/// <summary>
/// Plays one recording at a time. Code that starts a loop has to keep its source, to be able to stop it. Volume and
/// pitch can be changed at any time.
/// </summary>
public sealed class SoundSource(SoundBus bus)
{
    Voice? voice;

    /// <summary>The clip that <see cref="Play"/> will start.</summary>
    public SoundClip? Clip { get; set; }

    public bool Loop { get; set; }

    /// <summary>A factor on top of the clip's own volume.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>A factor for the speed. 2 is an octave higher, and takes half the time.</summary>
    public float Pitch
    {
        get;
        set => field = Math.Clamp(value, 0, 4);
    } = 1;

    /// <summary>True if the sound can't be heard. It still goes on playing.</summary>
    public bool IsMuted { get; set; }

    /// <summary>True from the call of <see cref="Play"/> until the last sample, including delays and pauses.</summary>
    public bool IsPlaying => voice is { IsOver: false };

    internal float Loudness => IsMuted ? 0 : Volume * bus.Loudness * Sound.Master.Loudness;

    /// <summary>The position in the recording, in frames.</summary>
    public int Position => voice?.Frame ?? 0;

    /// <summary>Starts the clip, and stops whatever this source has been playing.</summary>
    /// <param name="from">The frame to start at, such as an earlier <see cref="Position"/>.</param>
    public void Play(float delay = 0, int from = 0)
    {
        Stop();
        if (Clip is null)
            return;
        voice = new(this, Clip, delay, from);
        Sound.StartVoice(this, voice);
    }

    public void Stop()
    {
        Tweens.Kill(this);
        voice?.FadeOut();
        voice = null;
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    /// <summary>Changes the volume gradually, even during a pause.</summary>
    public Tween Fade(float to, float seconds)
    {
        Tweens.Kill(this);
        return Tweens.To(this, () => Volume, value => Volume = value, to, seconds).WithEase(Ease.Linear).InRealTime();
    }

    void SetPaused(bool paused) => voice?.IsPaused = paused;
}
