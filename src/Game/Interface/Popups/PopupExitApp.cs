namespace Kettlorum.Game;

/// <summary>Whether the player really wants to leave the game.</summary>
public sealed class PopupExitApp : UiDialog
{
    protected override void Started()
    {
        base.Started();
        Object.Popup(600).Ribbon("exit_title")
            .Foot(foot => foot.Button("exit_yes", () => OnClick("yes"), Tone.Red, height: 72).Named("yes").Push().Next("exit_no", () => OnClick("no"), icon: "food/coffee", height: 76).Named("no"))
            .Picture("interface/map/cafe-usa", 130).Text("exit_caption", 22);
        Enter();
    }

    protected override void Answer(string click)
    {
        if (click == "yes") Quit();
    }

    static void Quit() => GameManager.instance.GotoScene("Quit");
}
