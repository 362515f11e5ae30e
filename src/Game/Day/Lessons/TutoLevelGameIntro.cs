namespace Kettlorum.Game.Day;

/// <summary>
/// The lesson with the very first guest, who wants a coffee. Nothing is explained: a hand points, and
/// the player follows it.
/// </summary>
public sealed class TutoLevelGameIntro : TutoLevel
{
    const string CoffeeMachine = "spot_maccaffe_usa";

    bool IsAtMachine => curr_order is 2 or 4;

    protected override void OnStartPhase()
    {
        base.OnStartPhase();
        if (curr_order == 0)
        {
            LeadToMiddle();
            SendGuest();
            TakeOrder.IS_ENABLED = true;
            Manager.tuto_hud.Object.Active = false;
        }
        if (IsAtMachine)
            Unlock(CoffeeMachine);
        TutorialManager.RefreshTips();
    }

    protected override void OnEndPhase()
    {
        if (IsAtMachine)
            Lock(CoffeeMachine);
    }

    /// <summary>Doesn't start the clock, because the day is over when this guest has been served.</summary>
    protected override void OnEndTutorial()
    {
        TutorialManager.UnlockAll();
        Manager.is_active = false;
        Manager.SetTutoVisto();
        Manager.HideTutoHud();
        TrackingAnalManager.Instance.RegisterOnbo("gameintro", 1);
    }
}
