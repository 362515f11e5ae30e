namespace Kettlorum.Game;

/// <summary>The pause of a day.</summary>
public sealed class PopupSettingsGame : UiDialog
{
    Standstill standstill = null!;

    /// <summary>The way out of the day is open.</summary>
    bool canQuit = true;

    protected override void Created()
    {
        base.Created();
        standstill = Object.Add(new Standstill());
    }

    protected override void Started()
    {
        base.Started();
        Object.Popup(620).Ribbon("pause_title").Close(() => OnClick("close"))
            .Volumes()
            .Next("pause_resume", () => OnClick("resume"), height: 80).Named("resume")
            .Row(row =>
            {
                row.Button("pause_restart", () => OnClick("restart"), icon: "arrow", height: 58).Named("restart");
                row.Button("pause_quit", () => OnClick("quit"), Tone.Red, "home", 58).Named("quit").Keep(out Button quit);
                quit.Interactable = canQuit;
            });
        Enter();
    }

    /// <summary>Opened because the player was away: he must not find himself outside by a careless tap. To be said before it starts.</summary>
    public void HideQuit() => canQuit = false;

    public override void OnClick(string id)
    {
        if (id is "restart" or "quit" && GenericLogic.Current is { is_game_running: true } && DayKind.Today.LeavingCostsEnergy)
            PopupManager.instance.ShowPopup<PopupLoseEnergyConfirm>(PopupId.PopupLoseEnergyConfirm, popup => popup.SetData(ForceSubstractEnergy: false, () => Choose(id)));
        else Choose(id);
    }

    void Choose(string id)
    {
        base.OnClick(id);
        if (id is "restart" or "quit") OnComfirmExit();
    }

    /// <summary>Ends the day. One that is over already has its own way out.</summary>
    public void OnComfirmExit()
    {
        if (GenericLogic.Current is not { } logic) return;
        if (logic.is_game_running) logic.GameAbort();
        else temp_click_id = "close";
    }

    protected override void Answer(string click)
    {
        standstill.End();
        if (click is "restart" or "quit") LeaveDay(again: click == "restart");
    }

    static void LeaveDay(bool again)
    {
        TutorialManager.Current?.HideHoles();
        if (again) SaveManager.instance.IsRetryLevel = true;
        ScreenGameLoader.Leave();
    }
}
