namespace Kettlorum.Game.Day;

/// <summary>The lesson on the first fast day, on which guests come at shorter intervals than usual.</summary>
public sealed class TutoLevelFastDay() : GreetingLesson("fast_day")
{
    const string CoffeeMachine = "spot_maccaffe_usa";

    bool IsAtMachine => curr_order is 1 or 3;

    protected override void OnStartPhase()
    {
        base.OnStartPhase();
        if (IsAtMachine)
            Unlock(CoffeeMachine);
        TutorialManager.RefreshTips();
    }

    protected override void OnEndPhase()
    {
        base.OnEndPhase();
        if (IsAtMachine)
            Lock(CoffeeMachine);
    }
}
