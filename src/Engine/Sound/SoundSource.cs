namespace Kettlorum.Engine;

/// <summary>
/// Plays one sound at a time. To be able to stop a loop, keep the source that plays it. Volume and pitch can be changed
/// at any time.
/// </summary>
public sealed class SoundSource(SoundBus bus)
{
    Voice? voice;

    /// <summary>The clip that <see cref="Play"/> will start.</summary>
    public SoundClip? Clip { get; set; }

    public bool Loop { get; set; }

    /// <summary>A factor by which the clip's own volume is multiplied.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>
    /// A factor for the playback speed. With 2, the sound is an octave higher, and takes half the time.
    /// </summary>
    public float Pitch
    {
        get;
        set => field = Math.Clamp(value, 0, 4);
    } = 1;

    /// <summary>True if the sound can't be heard. It continues silently.</summary>
    public bool IsMuted { get; set; }

    /// <summary>
    /// True from the call of <see cref="Play"/> until the sound has ended, including delays and pauses.
    /// </summary>
    public bool IsPlaying => voice is { IsOver: false };

    internal float Loudness => IsMuted ? 0 : Volume * bus.Loudness * Sound.Master.Loudness;

    /// <summary>The position in the recording, in frames.</summary>
    public int Position => voice?.Frame ?? 0;

    /// <summary>Starts the clip. If this source is already playing something, that is stopped first.</summary>
    /// <param name="from">The audio frame at which to start, for example an earlier <see cref="Position"/>.</param>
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
