namespace Kettlorum.Game.Unused;

/// <summary>Makes an object pop up and spin.</summary>
public sealed class UiEffectSpin : Component
{
    /// <summary>The angle of one loop, in degrees: slightly less than a full turn.</summary>
    const float Round = -356;

    const float GrowSeconds = .2f;

    /// <summary>
    /// Seconds until the effect starts by itself. If negative, it only starts when <see cref="StartSpin"/> is called.
    /// </summary>
    public float spin_awake_delay;

    /// <summary>The number of turns, or -1 to spin forever.</summary>
    public int spin_loops = -1;

    public float spin_duration = 3;

    protected override void Created()
    {
        if (spin_awake_delay >= 0)
            StartSpin(spin_awake_delay);
    }

    public void StartSpin(float delay = 0) => After(delay, Spin);

    void Spin()
    {
        Object.Scale = default;
        Object.ScaleTo(1, GrowSeconds).OwnedBy(this);
        Object.RotateTo(Round, spin_duration).WithEase(Ease.Linear).Loop(spin_loops).OwnedBy(this);
    }

    public void StopSpin()
    {
        CancelCalls(nameof(Spin));
        Tweens.Kill(this, complete: true);
    }
}
