namespace Kettlorum.Game.Minigames;

/// <summary>The HUD of the coffee game: the number of chips that are left, and the pause button.</summary>
public sealed class MGCoffeeHudManager : GenericHudManager
{
    public static MGCoffeeHudManager instance => InScene<MGCoffeeHudManager>.Needed;

    public required HudLives hud_lives;

    protected override void Created() => Init();

    protected override void Started()
    {
        PopupManager.instance.onBack += Pause;
        Window.MinimisedChanged += OnMinimisedChanged;
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onBack -= Pause;
        Window.MinimisedChanged -= OnMinimisedChanged;
    }

    /// <summary>Shows what the player has won, with numbers that count up.</summary>
    internal void ShowRewards(IReadOnlyDictionary<CurrencyId, int> rewards)
    {
        const float CountSeconds = 1.2f,
            Each = 178;
        if (rewards.Count == 0)
            return;
        // This plate covers the pegs and coins, so that the numbers are easy to read.
        var plate = Object.Nine("currency", width: 40 + Each * rewards.Count, height: 92, x: 0, y: -150).Object;
        plate
            .Box()
            .Row(
                row =>
                {
                    foreach (var (id, count) in rewards.OrderBy(static entry => entry.Key))
                    {
                        row.Picture(CurrencyIcons.Of(id) ?? "", 64).Display("", 48).Get(out Label label);
                        label.Words = $"+{count}";
                        label.Object.Add(new Counter { Format = "+{0}" }).RunTo(count, CountSeconds);
                    }
                },
                spacing: 16
            );
    }

    internal static void Pause()
    {
        PopupManager.instance.ShowPopup(PopupId.SettingsGame);
        SoundManager.instance.PlayFx("ui-click");
    }

    static void OnMinimisedChanged(bool isMinimised)
    {
        if (!isMinimised)
            OpenPauseMenu();
    }
}
