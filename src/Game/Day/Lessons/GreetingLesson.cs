namespace Kettlorum.Game.Day;

/// <summary>
/// A lesson that begins with a greeting by the host. After that, one guest comes, and the host uses this guest
/// to explain what is new.
/// </summary>
/// <param name="name">The name of the lesson in analytics.</param>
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
        EndLesson();
        TrackingAnalManager.Instance.RegisterTutoComplete(name);
    }
}
