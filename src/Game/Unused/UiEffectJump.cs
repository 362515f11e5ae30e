namespace Kettlorum.Game.Unused;

/// <summary>Jumps on the spot now and then.</summary>
public sealed class UiEffectJump : Component
{
    public float jump_duration = 1;

    /// <summary>How high.</summary>
    public float jump_power;

    /// <summary>How often without a rest.</summary>
    public int jump_num = 1;

    /// <summary>Seconds until it begins by itself. Less than nothing: it waits to be told.</summary>
    public float jump_awake_delay = 1;

    /// <summary>Seconds of real time between two jumps.</summary>
    public RangedFloat jump_interval = new(4, 6);

    Tween? s;
    Tween? tweenDelay;

    protected override void Created()
    {
        if (jump_awake_delay >= 0)
            StartJump(jump_awake_delay);
    }

    public void StartJump(float delay = 1)
    {
        s?.Kill();
        s = Object.JumpTo(Object.Position, jump_power, jump_duration, jump_num).Delay(delay).OwnedBy(this).Then(Rest);
    }

    void Rest()
    {
        tweenDelay?.Kill();
        tweenDelay = Tweens.Wait(this, jump_interval.GetRandomValue()).Real().Then(() => StartJump(0));
    }

    /// <summary>No more jumps.</summary>
    public void StopBlob() => Tweens.Kill(this);
}
