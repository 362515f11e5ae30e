namespace Kettlorum.Game.Day;

/// <summary>
/// The window for a lost day. It shows what went wrong, and the gems and supplies that the player found nevertheless.
/// It also offers another try.
/// </summary>
public abstract class DayLostWindow : DayWindow
{
    Winnings found = null!;

    private protected static OmniPlayer Loser => OmniPlayer.Human;

    /// <summary>
    /// The gems and supplies that were found during the day. There are hardly ever any, but the player keeps them.
    /// </summary>
    private protected static CurrencySTO[] Found =>
        [new(CurrencyId.Gems, Loser.MoneyGemsGame), new(CurrencyId.Ingredients, Loser.MoneySuppliesGame)];

    /// <summary>The rules of the day, or null if it has none.</summary>
    RTFRulesPanelPostgame? brief_targets;

    protected DayLostWindow() => exit_id = "back";

    protected override void Started()
    {
        base.Started();
        found = Object.Add(new Winnings(saveCloud: false, [.. Found.SelectMany(static sum => Prize.Of(sum))]));
        Build();
        HideExitButtons("back", "retry");
        brief_targets = Object.GetInChildren<RTFRulesPanelPostgame>();
        brief_targets?.icon_list.ForEach(static icon => icon.ShowTicks(immediate: true, sound: true));
        Enter();
    }

    private protected abstract void Build();

    private protected sealed override IEnumerator<object?> Present()
    {
        brief_targets?.ShowTooltip();
        foreach (var prize in found.Prizes)
            prize.Fly(PlaceOfFound);
        if (found.Prizes.Count > 0)
            SoundManager.instance.PlayFx("pick-gem");
        yield return Wait.Seconds(found.Prizes.Count > 0 ? 1.5f : 1);
        ShowExitButtons();
        DayKind.Today.ReportResult(DayKind.Today.Day, Loser.MoneyGame, stars: 0);
    }

    private protected virtual Vector2 PlaceOfFound => default;

    protected override void OnClosed(string click)
    {
        SaveManager.instance.IsRetryLevel = click == "retry";
        ScreenGameLoader.Leave();
    }
}
