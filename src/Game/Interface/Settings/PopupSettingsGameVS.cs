namespace Kettlorum.Game;

/// <summary>The menu of a duel. Nobody can pause it: the other player goes on.</summary>
public sealed class PopupSettingsGameVS : UiPopup
{
    /// <summary>More than a replayed opponent may ever have: his duel ends.</summary>
    const int EnoughFaults = 99;

    string temp_click_id = "";

    protected override void Started()
    {
        base.Started();
        Object.Popup(480).Ribbon("pause_title").Close(() => OnClick("close"))
            .Next("pause_resume", () => OnClick("resume"), height: 80).Named("resume")
            .Button("pause_surrender", () => OnClick("quit"), Tone.Red, "home").Named("quit");
        Enter();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id is not ("quit" or "close" or "resume" or "fault")) return;
        if (id == "fault") OmniPlayerVS.FAULTS += EnoughFaults;
        else temp_click_id = id;
        if (id == "quit") GenericLogic.Current?.GameAbort();
        Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        if (temp_click_id == "quit" && PlayerManager.Current is { } players) Surrender(players);
        ByeBye();
    }

    static void Surrender(PlayerManager players)
    {
        players.omni_player1?.OnP1Surrender();
        players.omni_player2?.OnP1Surrender();
        TutorialManager.Current?.HideHoles();
        ScreenGameLoader.FLAG_UNLOAD = true;
        ScreenGameLoader.destination = ScreenGameLoader.Destination.VS;
        GameManager.instance.GotoScene("GameLoader");
    }
}
