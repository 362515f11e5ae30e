namespace Kettlorum.Game.Day;

/// <summary>
/// The view of a guest who walks and stands in a level. It notifies <see cref="Customer"/> when the animations reach a
/// point that matters to the game, such as when the guest lifts the tray or has gone.
/// </summary>
public sealed class CustomerFace2 : WalkingFace
{
    const float AppearSeconds = .3f;
    const float Size = .9f;

    /// <summary>Seconds from the last dish until the guest leaves.</summary>
    const float CompleteSeconds = 1;

    /// <summary>Seconds from the start of the thank-you animation until the guest lifts the tray.</summary>
    const float LiftSeconds = .9f;

    const float RageSeconds = 3;

    readonly TimerSystem timerSystem = new();

    Customer customer => Object.GetRequired<Customer>();

    public override void Init(string pool_id)
    {
        Dress(customer.PatienceLevel);
        SetProp(
            "mood",
            (int)(
                CafeTable.IsMasked
                    ? GuestMood.Delighted
                    : GuestMoods.LimitByPatienceLevel(GuestMood.Delighted, customer.PatienceLevel)
            )
        );
    }

    public override void SetProp(string name, bool value)
    {
        base.SetProp(name, value);
        if (name == "is_rage")
            timerSystem.SetupTimer(Exit, RageSeconds);
        else if (name == "is_order_complete")
            timerSystem.SetupTimer(Exit, CompleteSeconds);
        else if (name == "is_exit")
            Exit();
    }

    void Exit()
    {
        customer.OnAnimationEnd("tray_exit");
        Object.ScaleTo(0, AppearSeconds).Then(() => customer.OnAnimationEnd("exit"));
    }

    protected override void Step()
    {
        timerSystem.Update(Time.Delta);
        base.Step();
    }

    protected override void Entered(string name)
    {
        if (name == "wrong")
            customer.OnAnimationEnd("wrong");
        else if (name == "complete")
            timerSystem.SetupTimer(() => customer.OnAnimationEnd("tray_lift"), LiftSeconds);
    }

    /// <summary>Hides the guest until <see cref="DoConsumerIntro"/>.</summary>
    public void PrepareConsumerIntro() => Object.Scale = default;

    /// <summary>Makes the guest appear.</summary>
    public void DoConsumerIntro()
    {
        Object.ScaleTo(Size, AppearSeconds).WithEase(Ease.OutBack);
        Greet();
    }
}
