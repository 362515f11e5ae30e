namespace Kettlorum.Engine;

/// <summary>
/// Plays one recording at a time. Whoever started a loop keeps its source and stops it; volume and pitch may change at any moment.
/// </summary>
public sealed class SoundSource(SoundBus bus)
{
    Voice? voice;

    /// <summary>What the next <see cref="Play"/> plays.</summary>
    public SoundClip? Clip { get; set; }

    public bool Loop { get; set; }

    /// <summary>Its own loudness, beside the clip's place in the mix.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>2 is an octave higher and takes half the time.</summary>
    public float Pitch
    {
        get;
        set => field = Math.Clamp(value, 0, 4);
    } = 1;

    /// <summary>What is muted plays on, unheard.</summary>
    public bool IsMuted { get; set; }

    /// <summary>From the call of <see cref="Play"/> to the last sample, through delays and pauses.</summary>
    public bool IsPlaying => voice is { IsOver: false };

    internal float Loudness => IsMuted ? 0 : Volume * bus.Loudness * Sound.Master.Loudness;

    /// <summary>How far it has come, in frames of the recording.</summary>
    public int Position => voice?.Frame ?? 0;

    /// <summary>Plays the clip in place of what this played before.</summary>
    /// <param name="from">Where an earlier <see cref="Position"/> was, or the beginning.</param>
    public void Play(float delay = 0, int from = 0)
    {
        Stop();
        if (Clip is null)
            return;
        voice = new(this, Clip, delay, from);
        Sound.Begin(this, voice);
    }

    public void Stop()
    {
        Tweens.Kill(this);
        voice?.Leave();
        voice = null;
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    /// <summary>Changes the volume little by little, also while the game pauses.</summary>
    public Tween Fade(float to, float seconds)
    {
        Tweens.Kill(this);
        return Tweens.To(this, () => Volume, value => Volume = value, to, seconds).By(Ease.Linear).Real();
    }

    void SetPaused(bool paused) => voice?.IsPaused = paused;
}
