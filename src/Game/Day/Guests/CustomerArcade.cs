namespace Kettlorum.Game.Day;

/// <summary>A guest who comes to play. The attraction controls what the guest does.</summary>
public sealed class CustomerArcade : Customer
{
    CustomerFace2 Face => Object.GetRequired<CustomerFace2>();

    public void PlayInsertCoin()
    {
        face.SetProp("is_busy", true);
        face.SetProp("is_pay_ticket", true);
    }

    /// <summary>Inserts a coin into an attraction that faces the other way. The animation is the same.</summary>
    public void PlayInsertCoinFlipped() => PlayInsertCoin();

    public void PlayArcadeSouvenir()
    {
        face.SetProp("is_busy", true);
        CompleteAction(0);
    }

    public void PlayArcadeSouvenirBuy() => face.SetProp("is_order_complete", true);

    public void Exit() => face.SetProp("is_exit", true);

    public void ExitEnd() => ByeBye();

    public void PrepareConsumerIntro() => Face.PrepareConsumerIntro();

    public void DoConsumerIntro() => Face.DoConsumerIntro();

    public override void OnAnimationEnd(string animation_name)
    {
        if (animation_name == "exit")
            ByeBye();
    }
}
