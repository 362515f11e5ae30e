namespace Kettlorum.Game.Online;

/// <summary>The menu of a duel. It doesn't pause the game, because the other player goes on.</summary>
public sealed class PopupSettingsGameVS : UiDialog
{
    /// <summary>
    /// Added to the number of replay errors to end the duel on purpose. It exceeds <see
    /// cref="OmniPlayerVS.MaxReplayErrors"/>.
    /// </summary>
    const int ErrorsToEndDuel = 99;

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(560)
            .Ribbon("pause_title")
            .Close(() => OnClick("close"))
            .Text("pause_duel", 20)
            .Next("pause_resume", () => OnClick("resume"), height: 80)
            .Named("resume")
            .Button("pause_surrender", () => OnClick("quit"), Tone.Red, "home")
            .Named("quit")
            .Text("", 16)
            .Get(out Label rival);
        if (DayKind.Today is Duel duel)
            rival.Object.Add<RivalLabel>(duel is BotDuel ? new UiLabelSeed() : new UiLabelMatch()).ShowText();
        Enter();
    }

    public override void OnClick(string id)
    {
        if (id == "fault")
            OmniPlayerVS.FAULTS += ErrorsToEndDuel;
        if (id == "quit")
            PopupManager.instance.ShowPopup<PopupConfirmAction>(
                PopupId.ConfirmAction,
                popup => popup.SetData("pause_surrender", "duel_surrender", () => base.OnClick(id))
            );
        else
            base.OnClick(id);
    }

    protected override void OnClosed(string click)
    {
        if (click == "quit")
            (GenericLogic.Current as DuelLogic)?.EndEarly(static player => player.OnP1Surrender());
    }
}
