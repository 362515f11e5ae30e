namespace Kettlorum.Game;

/// <summary>An emitter for everything that can be paid, and for the piggy bank that is emptied.</summary>
static class SpentMoney
{
    static readonly (EffectId Id, string Icon)[] bursts =
    [
        (EffectId.WasteCoins, "coin"), (EffectId.WasteCoinsFTR, "truck-coin"), (EffectId.WasteGems, "gem"), (EffectId.CollectPiggy, "coin"), (EffectId.UpgradePiggy, "star"), (EffectId.WasteNails, "nail"),
        (EffectId.WasteTokens, "event-token"), (EffectId.WasteTokensVal, "heart"), (EffectId.WasteTokensAF22, "event-token"),
        (EffectId.WasteStageVoucher, "stage-voucher"), (EffectId.WasteVoucherRework, "rework-voucher"), (EffectId.WasteTicketDecos, "decoration-ticket"),
        (EffectId.WasteTokenMiniGameHall, "minigame-token"), (EffectId.WasteTokenPokerMiniGame, "poker-chip"), (EffectId.WasteTokenMiniGame, "minigame-token"),
    ];

    internal static EffectsManager.GameEmitterDTO[] Emitters(SceneObject root) =>
        Array.ConvertAll(bursts, burst => new EffectsManager.GameEmitterDTO(burst.Id, CurrencyShowers.Spent(root.Child($"{burst.Id}"), burst.Icon)));
}
