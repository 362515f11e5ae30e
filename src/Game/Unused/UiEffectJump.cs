namespace Kettlorum.Game.Unused;

/// <summary>Makes an object jump on the spot from time to time.</summary>
public sealed class UiEffectJump : Component
{
    public float jump_duration = 1;

    /// <summary>The height of a jump.</summary>
    public float jump_power;

    /// <summary>The number of jumps in a row.</summary>
    public int jump_num = 1;

    /// <summary>
    /// Seconds until the first jump. If negative, the object only jumps when <see cref="StartJump"/> is called.
    /// </summary>
    public float jump_awake_delay = 1;

    /// <summary>Seconds between two series of jumps, in real time.</summary>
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
        s = Object
            .JumpTo(Object.Position, jump_power, jump_duration, jump_num)
            .Delay(delay)
            .OwnedBy(this)
            .Then(WaitForNextJump);
    }

    void WaitForNextJump()
    {
        tweenDelay?.Kill();
        tweenDelay = Tweens.Wait(this, jump_interval.GetRandomValue()).InRealTime().Then(() => StartJump(0));
    }

    public void StopBlob() => Tweens.Kill(this);
}
