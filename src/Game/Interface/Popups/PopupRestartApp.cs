namespace Kettlorum.Game;

/// <summary>The cloud has a newer game than this machine: the player starts again with that one.</summary>
public sealed class PopupRestartApp : UiPopup
{
    string temp_click_id = "";

    protected override void Started()
    {
        base.Started();
        PopupManager.instance.GetShowPopup<PopupSettings>()?.OnClick("close");
        Object.Popup(600).Ribbon("restart_title").Close(() => OnClick("close")).Text("restart_caption", 22)
            .Next("restart_ok", () => OnClick("ok"), height: 80).Named("ok");
        Enter();
    }

    public override void OnClick(string id)
    {
        temp_click_id = id;
        Exit();
        SoundManager.instance.PlayFx("ui-click");
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        if (temp_click_id == "ok") Restart();
        ByeBye();
    }

    static void Restart() => GameManager.instance.GotoScene("BootRe");
}
