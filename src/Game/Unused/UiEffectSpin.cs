namespace Kettlorum.Game.Unused;

/// <summary>Springs up and turns.</summary>
public sealed class UiEffectSpin : Component
{
    /// <summary>Almost once round: a whole turn would be none.</summary>
    const float Round = -356;

    const float GrowSeconds = .2f;

    /// <summary>Seconds until it begins by itself. Less than nothing: it waits to be told.</summary>
    public float spin_awake_delay;

    /// <summary>-1 for ever.</summary>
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
        Object.TurnTo(Round, spin_duration).By(Ease.Linear).Loop(spin_loops).OwnedBy(this);
    }

    public void StopSpin()
    {
        CancelCalls(nameof(Spin));
        Tweens.Kill(this, complete: true);
    }
}
