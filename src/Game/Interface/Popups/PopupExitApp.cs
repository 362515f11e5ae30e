namespace Kettlorum.Game;

/// <summary>Whether the player really wants to leave the game.</summary>
public sealed class PopupExitApp : UiPopup
{
    string temp_click_id = "";

    protected override void Started()
    {
        base.Started();
        Object.Popup(600).Ribbon("exit_title")
            .Foot(foot => foot.Button("exit_yes", () => OnClick("yes"), Tone.Red, height: 72).Named("yes").Push().Next("exit_no", () => OnClick("no"), height: 76).Named("no"))
            .Text("exit_caption", 22);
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
        if (temp_click_id == "yes") Quit();
        ByeBye();
    }

    static void Quit() => GameManager.instance.GotoScene("Quit");
}
