namespace Kettlorum.Game.Maps;

/// <summary>
/// Announces that a cafe has been redesigned. Two pages explain what's new. Then the player chooses whether to keep
/// their progress there or to start again, and receives compensation.
/// </summary>
public sealed class PopupReworkUpdate : UiDialog
{
    const int RefundMinutes = 30;
    const float TextWidth = 520;

    SceneObject? window;
    Button? confirm_button;
    int next_steps;
    bool isRefunded;

    /// <summary>"keep" or "reset"; empty until the player has chosen.</summary>
    string selection = "";

    protected override void Started()
    {
        base.Started();
        Enter();
        NextPhase("notice");
    }

    public void MakeSelection(string id) => selection = id;

    /// <summary>Shows the next step. Each button calls this with the name of the step that it leads to.</summary>
    public void NextPhase(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        switch (id)
        {
            case "none":
                Exit();
                break;
            case "notice":
                ShowNews(
                    "rework_first",
                    ("lightning", "rework_new_machines"),
                    ("recipes", "rework_new_recipes"),
                    ("clock", "rework_gameplay_updates")
                );
                break;
            case "next":
                TurnPage();
                break;
            case "selection":
                LetChoose();
                break;
            case "confirm":
                Open()
                    .Text(selection == "keep" ? "rework_confirm_keep" : "rework_confirm_reset", 23)
                    .Next("ui_ok", () => NextPhase("exit"), icon: "tick", height: 76)
                    .Named("exit")
                    .Get(out confirm_button);
                break;
            case "exit":
                CompensateAndApply();
                break;
        }
    }

    void TurnPage()
    {
        next_steps++;
        if (next_steps == 1)
            ShowNews(
                "rework_second",
                ("calendar", "rework_can_reset_progress"),
                ("rework-voucher", "rework_upgrades_to_vouchers")
            );
        else if (next_steps == 2)
            NextPhase("selection");
    }

    void ShowNews(Words subtitle, params (string Icon, Words Text)[] news)
    {
        var page = Open().Text(subtitle, 24);
        foreach (var (icon, text) in news)
            page.Card(card =>
                card.Row(
                    row =>
                        row.Picture(icon, 46)
                            .Piece(
                                "words",
                                TextWidth,
                                0,
                                place => place.Read(text, 20, -TextWidth / 2, align: 0).Wrap(TextWidth)
                            ),
                    height: 56
                )
            );
        page.Next("comic_next", () => NextPhase("next"), height: 76).Named("next");
    }

    void LetChoose()
    {
        Open()
            .Text("rework_second", 24)
            .Row(row =>
                row.Button("rework_keep", () => Choose("keep"), icon: "heart")
                    .Named("keep")
                    .Button("rework_reset", () => Choose("reset"), icon: "arrow")
                    .Named("reset")
            );

        void Choose(string id)
        {
            MakeSelection(id);
            NextPhase("confirm");
        }
    }

    /// <summary>Replaces the current panel with a new one.</summary>
    Panel Open()
    {
        window?.Destroy();
        window = Object.AddChild("window");
        return window.Popup(680).Ribbon("rework_title");
    }

    void CompensateAndApply()
    {
        // A second press while the popup fades out mustn't pay the compensation again.
        if (isRefunded)
            return;
        isRefunded = true;
        var refund = new PopupClaimUnlimitedPrize(
            BalanceManager.Unit_to_UnlimitedRefillId(RefundMinutes),
            TrackingAnalManager.SOURCE_REWORK_REFUND
        );
        refund.Fly(confirm_button?.Object.WorldPosition ?? default);
        if (selection.Length > 0)
            LevelNewResetRework.Current?.OnConfirmNewSeason(selection == "reset");
        if (GuideManager.instance.TryGuide(GuideManager.GuideId.Vouchers))
            GuideManager.instance.ShowGuideDelayed(1);
        Exit();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "resume")
            Exit();
    }
}
