namespace Kettlorum.Game.Interface;

/// <summary>
/// Draws attention to an object by making its size pulse: at regular intervals, and whenever <see cref="PulseBlob"/> is
/// called.
/// </summary>
public sealed class UiEffectBlob : Component
{
    /// <summary>
    /// Describes a pulse: by how much the object grows (<see cref="blob_scale"/>), for how many seconds (<see
    /// cref="blob_duration"/>), how far it swings back to the other side (<see cref="blob_elasticity"/>), and how many
    /// times it swings (<see cref="blob_vibration"/>).
    /// </summary>
    public Vector2 blob_scale = new(.2f);

    /// <inheritdoc cref="blob_scale"/>
    public float blob_duration = 1;
    public float blob_elasticity = 1;

    /// <inheritdoc cref="blob_scale"/>
    public int blob_vibration = 5;

    /// <summary>
    /// Seconds until the first of the regular pulses. If negative, the object only pulses when <see cref="PulseBlob"/>
    /// is called.
    /// </summary>
    public float blob_awake_delay = 1;

    /// <summary>Seconds between two pulses.</summary>
    public RangedFloat blob_interval = new(4, 6);

    readonly Timer timer = new();

    /// <summary>The size of the object between two pulses.</summary>
    Vector2 restScale;

    Tween? tween;
    Sequence? s;

    protected override void Created()
    {
        if (blob_awake_delay >= 0)
            StartBlob(blob_awake_delay);
    }

    protected override void Step() => timer.Update(Time.Delta);

    public void StartBlob(float delay = 1)
    {
        if (delay > 0)
            timer.SetupTimer(StartPulses, delay);
        else
            StartPulses();
    }

    void StartPulses()
    {
        // Stops the previous sequence first. Only the latest one is remembered, so nothing could stop the previous one
        // later.
        StopBlob();
        s = Tweens.Sequence(this).Append(Punch()).AppendPause(blob_interval.GetRandomValue());
        s.Loop();
    }

    /// <summary>Pulses once. Does nothing while a pulse from an earlier call is still running.</summary>
    public void PulseBlob()
    {
        if (!IsBlobActive())
            tween = Punch();
    }

    /// <summary>
    /// Returns true if a pulse started by <see cref="PulseBlob"/> is running. The regular ones don't count.
    /// </summary>
    public bool IsBlobActive() => tween is { IsRunning: true };

    /// <summary>Stops the regular pulses, but doesn't cancel a delayed start.</summary>
    public void StopBlob()
    {
        if (s is null)
            return;
        s.Kill();
        s = null;
        Object.Scale = restScale;
    }

    Tween Punch()
    {
        if (s is null && !IsBlobActive())
            restScale = Object.Scale;
        return Object.PunchScale(blob_scale, blob_duration, blob_vibration, blob_elasticity, restScale).OwnedBy(this);
    }
}
