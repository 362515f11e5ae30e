namespace Kettlorum.Game.Menu;

/// <summary>Whether the player wants to be called when something is ready.</summary>
public sealed class UiSwitchNotification : UiSwitch
{
    protected override void Started() => SetState(NotificationManager.instance.IsEnabled);

    protected override void OnSwitchChange() => NotificationManager.instance.IsEnabled = is_on;
}
