namespace Kettlorum.Game.Menu;

/// <summary>The cloud has a newer game than this machine: the player starts again with that one.</summary>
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

    protected override void Answer(string click)
    {
        if (click == "ok")
            Restart();
    }

    static void Restart() => GameManager.instance.GotoScene("BootRe");
}
