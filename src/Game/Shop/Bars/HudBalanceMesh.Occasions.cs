using static Kettlorum.Game.Economy.HudBalanceOverrider.OverrideMode;

namespace Kettlorum.Game.Economy;

/// <remarks>Bars that are there for a season or a game, and the signs that sell more.</remarks>
public sealed partial class HudBalanceMesh
{
    /// <summary>The tokens of the game that is open.</summary>
    public HudBalanceMeshItem? minigame_bar =>
        MiniGameManager.Exists && MiniGameManager.instance.GetMiniGame() is { } game
            ? GetHudItem(game.currency_miniGame)
            : null;

    void AskForEventBar()
    {
        if (
            !TokenEventManager.Exists
            || !TokenEventManager.instance.IsAvailable()
            || event_bar is not { currency: CurrencyId.TokenAF22 }
        )
            return;
        event_bar.Show(
            GlobalEventManager.instance.GetEvent()?.IsAvailable() == true
                && Decide(static one => one.event_bar_visibility)
        );
    }

    void AskForMiniGameBar()
    {
        if (!MiniGameManager.Exists || !PopupManager.Exists || !LevelManager.Exists)
            return;
        if (minigame_bar is null || !GameConfig.ThresholdCanOpenMiniGame())
            return;
        var isOn =
            MiniGameManager.instance.IsMiniGameActive(checkEndGame: true)
            && DayKind.Playing is not { PaysTokens: false };
        minigame_bar.Show(isOn && Decide(static one => one.minigame_bar_visibility));
    }

    void AskForPurchaseButtons() =>
        TogglePurchaseButtons(
            GenderManager.instance.HasGender
                && PurchaseManager.Exists
                && PurchaseManager.instance.CanStore
                && Decide(static one => one.buy_buttons_visibility)
        );
}
