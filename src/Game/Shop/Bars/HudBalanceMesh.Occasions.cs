using static Kettlorum.Game.Economy.HudBalanceOverrider.OverrideMode;

namespace Kettlorum.Game.Economy;

/// <remarks>
/// This file adds bars that are only needed during a season or a minigame, and the buttons for buying more.
/// </remarks>
public sealed partial class HudBalanceMesh
{
    /// <summary>The bar for the tokens of the minigame that is open, or null.</summary>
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
                && Decide(static overrider => overrider.event_bar_visibility)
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
        minigame_bar.Show(isOn && Decide(static overrider => overrider.minigame_bar_visibility));
    }

    void AskForPurchaseButtons() =>
        TogglePurchaseButtons(
            GenderManager.instance.HasGender
                && PurchaseManager.Exists
                && PurchaseManager.instance.CanStore
                && Decide(static overrider => overrider.buy_buttons_visibility)
        );
}
