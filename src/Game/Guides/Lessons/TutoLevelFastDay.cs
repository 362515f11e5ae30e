namespace Kettlorum.Game;

/// <summary>The first day on which all are in a hurry.</summary>
public sealed class TutoLevelFastDay : TutoLevel
{
    const string CoffeeMachine = "spot_maccaffe_usa", Name = "fast_day";

    bool IsAtMachine => curr_order is 1 or 3;

    public override void OnStartTutorial()
    {
        TakeOrder.AUTO_TAKE = true;
        TrackingAnalManager.Instance.RegisterTutoBegin(Name);
    }

    protected override void OnStartPhase()
    {
        base.OnStartPhase();
        if (curr_order == 0) LeadToMiddle();
        if (curr_order == 1) TakeOrder.IS_ENABLED = true;
        if (IsAtMachine) Unlock(CoffeeMachine);
        TutorialManager.RefreshTips();
    }

    protected override void OnEndPhase()
    {
        if (curr_order == 0) SendGuest();
        if (IsAtMachine) Lock(CoffeeMachine);
    }

    protected override void OnEndTutorial()
    {
        HandOver();
        TrackingAnalManager.Instance.RegisterTutoComplete(Name);
    }
}
