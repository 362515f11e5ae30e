namespace Kettlorum.Game;

/// <summary>Whether the player really wants to leave the game. A day stands still meanwhile.</summary>
public sealed class PopupExitApp : UiDialog
{
    Standstill? standstill;

    static bool IsInDay => GenericLogic.Current is { is_game_running: true };

    /// <summary>The window's own x was pressed in the middle of a day: that may have been a slip. Who presses it once more means it.</summary>
    internal static bool AskInDay()
    {
        if (!IsInDay) return false;
        if (PopupManager.instance.GetShowPopup<PopupExitApp>() is not null)
        {
            GenericLogic.Current!.GoHome();
            return false;
        }
        PopupManager.instance.ShowPopup(PopupId.ExitApp);
        return true;
    }

    protected override void Created()
    {
        base.Created();
        if (IsInDay) standstill = Object.Add(new Standstill());
    }

    protected override void Started()
    {
        base.Started();
        Object.Popup(600).Ribbon("exit_title")
            .Foot(foot => foot.Button("exit_yes", () => OnClick("yes"), Tone.Red, height: 72).Named("yes").Push().Next("exit_no", () => OnClick("no"), icon: "food/coffee", height: 76).Named("no"))
            .Picture("interface/map/cafe-usa", 130).Text(standstill is null ? "exit_caption" : GenericLogic.Current!.GoHomeCaption, 22);
        Enter();
    }

    protected override void Answer(string click)
    {
        standstill?.End();
        if (click != "yes") return;
        GenericLogic.Current?.GoHome();
        GameManager.instance.GotoScene("Quit");
    }
}
