namespace Kettlorum.Game.Day;

/// <summary>
/// What is seen of a guest in a level. It tells him when something has been shown that others wait for: when he takes up his tray, and when
/// he is gone.
/// </summary>
public sealed class CustomerFace2 : WalkingFace
{
    const float AppearSeconds = .3f;
    const float Size = .9f;

    /// <summary>From his last dish to his leaving, and how far into his joy he takes up the tray.</summary>
    const float CompleteSeconds = 1;
    const float LiftSeconds = .9f;

    const float RageSeconds = 3;

    readonly TimerSystem timerSystem = new();

    Customer customer => Object.Need<Customer>();

    public override void Init(string pool_id)
    {
        Dress(customer.PatienceLevel);
        SetProp(
            "mood",
            (int)(
                CafeTable.IsMasked ? GuestMood.Delighted : GuestMoods.Worse(GuestMood.Delighted, customer.PatienceLevel)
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

    /// <summary>Nothing is seen of him yet.</summary>
    public void PrepareConsumerIntro() => Object.Scale = default;

    /// <summary>The guest appears.</summary>
    public void DoConsumerIntro()
    {
        Object.ScaleTo(Size, AppearSeconds).By(Ease.OutBack);
        Greet();
    }
}
