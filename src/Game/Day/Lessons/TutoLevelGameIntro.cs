namespace Kettlorum.Game.Day;

/// <summary>The very first guest wants a coffee. Nobody explains anything: a hand points, and the player does it.</summary>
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

    /// <summary>The clock stays still: with this guest the day is over.</summary>
    protected override void OnEndTutorial()
    {
        TutorialManager.UnlockAll();
        Manager.is_active = false;
        Manager.SetTutoVisto();
        Manager.HideTutoHud();
        TrackingAnalManager.Instance.RegisterOnbo("gameintro", 1);
    }
}
