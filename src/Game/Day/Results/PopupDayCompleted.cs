namespace Kettlorum.Game;

/// <summary>The result of a day that was won. So far it only comes and goes.</summary>
public sealed class PopupDayCompleted : UiPopup
{
    protected override void Started()
    {
        base.Started();
        Enter();
    }
}
