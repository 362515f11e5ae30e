namespace Kettlorum.Game.Day;

/// <summary>The host greets the player first. Only then one guest comes, with whom he shows what is new.</summary>
/// <param name="name">What the books call it.</param>
public abstract class GreetingLesson(string name) : TutoLevel
{
    public override void OnStartTutorial()
    {
        TakeOrder.AUTO_TAKE = true;
        TrackingAnalManager.Instance.RegisterTutoBegin(name);
    }

    protected override void OnStartPhase()
    {
        base.OnStartPhase();
        if (curr_order == 0)
            LeadToMiddle();
        if (curr_order == 1)
            TakeOrder.IS_ENABLED = true;
    }

    protected override void OnEndPhase()
    {
        if (curr_order == 0)
            SendGuest();
    }

    protected override void OnEndTutorial()
    {
        HandOver();
        TrackingAnalManager.Instance.RegisterTutoComplete(name);
    }
}
