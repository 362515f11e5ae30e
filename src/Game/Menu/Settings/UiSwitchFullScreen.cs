namespace Kettlorum.Game.Menu;

/// <summary>Whether the game fills the screen. There are keys for it, too, and the switch goes with them.</summary>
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
