namespace Kettlorum.Game.Unused;

/// <summary>A guest who comes to watch a film.</summary>
public sealed class CustomerCinema : Customer
{
    public void PayTicket() => face.SetProp("is_pay_ticket", true);

    public void PayTicketEnd() => OnCompleteAction();

    public override void OnAnimationEnd(string animation_name)
    {
        if (animation_name == "pay_ticket")
            OnCompleteAction();
    }
}
