namespace Kettlorum.Game.Interface;

/// <summary>Draws the eye to something: it swells and settles, again and again with pauses, and once more whenever it is told to.</summary>
public sealed class UiEffectBlob : Component
{
    /// <summary>How far it swells, how long, how often it swings, and how far each swing goes to the other side.</summary>
    public Vector2 blob_scale = new(.2f);

    /// <inheritdoc cref="blob_scale"/>
    public float blob_duration = 1;
    public float blob_elasticity = 1;

    /// <inheritdoc cref="blob_scale"/>
    public int blob_vibration = 5;

    /// <summary>Seconds until it begins by itself. Less than nothing: it waits to be told.</summary>
    public float blob_awake_delay = 1;

    /// <summary>Seconds between two swells.</summary>
    public RangedFloat blob_interval = new(4, 6);

    readonly Timer timer = new();

    /// <summary>The size between two swells.</summary>
    Vector2 rest;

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
            timer.SetupTimer(Swell, delay);
        else
            Swell();
    }

    void Swell()
    {
        // One that went on beside the new one could never be stopped.
        StopBlob();
        s = Tweens.Sequence(this).Append(Punch()).Wait(blob_interval.GetRandomValue());
        s.Loop();
    }

    /// <summary>Swells once. While it still swells, this does nothing.</summary>
    public void PulseBlob()
    {
        if (!IsBlobActive())
            tween = Punch();
    }

    /// <summary>Whether it swells because it was told to. What it does by itself does not count.</summary>
    public bool IsBlobActive() => tween is { IsRunning: true };

    /// <summary>A start that is still to come comes.</summary>
    public void StopBlob()
    {
        if (s is null)
            return;
        s.Kill();
        s = null;
        Object.Scale = rest;
    }

    Tween Punch()
    {
        if (s is null && !IsBlobActive())
            rest = Object.Scale;
        return Object.PunchScale(blob_scale, blob_duration, blob_vibration, blob_elasticity, rest).OwnedBy(this);
    }
}
