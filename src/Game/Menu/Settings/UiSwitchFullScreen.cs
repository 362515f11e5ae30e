namespace Kettlorum.Game.Menu;

/// <summary>
/// Switches between full screen and a window. Keyboard shortcuts do the same, and also move the switch.
/// </summary>
public sealed class UiSwitchFullScreen : UiSwitch
{
    protected override void Started()
    {
        SetState(Window.IsFullScreen);
        Window.FullScreenChanged += Follow;
    }

    protected override void Destroyed() => Window.FullScreenChanged -= Follow;

    void Follow(bool isFull) => SetState(isFull, animate: true);

    protected override void OnSwitchChange() => Window.ToggleFullScreen();
}
