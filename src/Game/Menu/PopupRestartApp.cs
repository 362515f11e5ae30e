namespace Kettlorum.Game.Menu;

/// <summary>
/// Tells the player that the cloud has a newer save than this computer, and restarts the game to load it.
/// </summary>
public sealed class PopupRestartApp : UiDialog
{
    protected override void Started()
    {
        base.Started();
        PopupManager.instance.GetShowPopup<PopupSettings>()?.OnClick("close");
        Object
            .Popup(600)
            .Ribbon("restart_title")
            .Close(() => OnClick("close"))
            .Picture("trophy", 96)
            .Text("restart_caption", 22)
            .Next("restart_ok", () => OnClick("ok"), height: 80)
            .Named("ok");
        Enter();
    }

    protected override void OnClosed(string click)
    {
        if (click == "ok")
            Restart();
    }

    static void Restart() => GameManager.instance.GotoScene("BootRe");
}
