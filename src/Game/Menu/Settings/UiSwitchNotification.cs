namespace Kettlorum.Game.Menu;

public sealed class UiSwitchNotification : UiSwitch
{
    protected override void Started() => SetState(NotificationManager.instance.IsEnabled);

    protected override void OnSwitchChange() => NotificationManager.instance.IsEnabled = is_on;
}
