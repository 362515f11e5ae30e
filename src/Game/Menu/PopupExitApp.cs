namespace Kettlorum.Game.Menu;

/// <summary>
/// Asks whether the player really wants to leave the game. A running day pauses meanwhile, unless there's a rival.
/// </summary>
public sealed class PopupExitApp : UiDialog
{
    /// <summary>
    /// Seconds that the player needs to read the question. A second press within this time is ignored, because it's
    /// probably the second click of a double click.
    /// </summary>
    const float ReadingSeconds = 1;

    /// <summary>How long the question has been visible, in seconds.</summary>
    float visibleSeconds;

    static GenericLogic? Day => GenericLogic.Current is { IsAtStake: true } day ? day : null;

    /// <summary>
    /// True, because adverts and the checkout handle the back key themselves, and the question must appear on top of
    /// them.
    /// </summary>
    internal override bool IsAlwaysOnTop => true;

    /// <summary>
    /// Called when the window's close button is pressed. During a day, that may have been a mistake, so this asks the
    /// player first. If they press the button again after reading the question, the window closes. Returns true if it
    /// must stay open.
    /// </summary>
    internal static bool AskInDay()
    {
        if (Day is not { } day)
            return false;
        var question = PopupManager.instance.Object.All<PopupExitApp>().LastOrDefault();
        if (question is { IsAnswered: false, visibleSeconds: < ReadingSeconds })
            return true;
        if (question is null or { IsAnswered: true, temp_click_id: not "yes" })
        {
            PopupManager.instance.ShowPopup(PopupId.ExitApp);
            return true;
        }
        day.GoHome();
        return false;
    }

    bool IsAnswered => temp_click_id.Length > 0;

    protected override void Created()
    {
        base.Created();
        if (Day is not null && DayKind.Today.IsAlone)
            Object.Add(new PauseWhileOpen());
        Keys.HandleBack(
            this,
            () =>
            {
                // Another popup may have opened in front of the question at the same moment. It's closed first.
                if (isSoftClose)
                    PopupManager.instance.ClosePopups();
                else if (CanClick())
                    OnClick(exit_id);
            }
        );
    }

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(600)
            .Ribbon("exit_title")
            .Footer(footer =>
                footer
                    .Button("exit_yes", () => OnClick("yes"), Tone.Red, height: 72)
                    .Named("yes")
                    .Spring()
                    .Next("exit_no", () => OnClick("no"), icon: "food/coffee", height: 76)
                    .Named("no")
            )
            .Picture("interface/map/cafe-usa", 130)
            .Text(Day?.GoHomeCaption ?? (Preferences.Player.Save() ? "exit_caption" : "exit_unsaved"), 22);
        Enter();
    }

    protected override void Step()
    {
        if (GetState() == ENTERED && !NoticeBoard.instance.IsBusy)
            visibleSeconds += Time.RealDelta;
    }

    protected override void OnClosed(string click)
    {
        if (click != "yes")
            return;
        GenericLogic.Current?.GoHome();
        GameManager.instance.GotoScene("Quit");
    }
}
