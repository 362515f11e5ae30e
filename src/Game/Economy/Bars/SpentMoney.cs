namespace Kettlorum.Game.Economy;

/// <summary>
/// Shows payments as bursts of particles. There is one emitter for each currency, and one for emptying the chests of
/// the cafes.
/// </summary>
public static class SpentMoney
{
    /// <summary>The maximum number of particles in a burst. More would only slow the game down.</summary>
    const int MaxParticles = 30;

    static readonly (EffectId Id, string Icon)[] bursts =
    [
        (EffectId.WasteCoins, "coin"),
        (EffectId.WasteCoinsFTR, "truck-coin"),
        (EffectId.WasteGems, "gem"),
        (EffectId.CollectPiggy, "coin"),
        (EffectId.UpgradePiggy, "star"),
        (EffectId.WasteNails, "nail"),
        (EffectId.WasteTokens, "event-token"),
        (EffectId.WasteTokensVal, "heart"),
        (EffectId.WasteTokensAF22, "event-token"),
        (EffectId.WasteStageVoucher, "stage-voucher"),
        (EffectId.WasteVoucherRework, "rework-voucher"),
        (EffectId.WasteTicketDecos, "decoration-ticket"),
        (EffectId.WasteTokenMiniGameHall, "cat-token"),
        (EffectId.WasteTokenPokerMiniGame, "poker-chip"),
        (EffectId.WasteTokenMiniGame, "minigame-token"),
    ];

    internal static EffectsManager.GameEmitterDTO[] Emitters(SceneObject root) =>
        Array.ConvertAll(
            bursts,
            burst => new EffectsManager.GameEmitterDTO(
                burst.Id,
                CurrencyParticles.Spent(root.AddChild($"{burst.Id}"), burst.Icon)
            )
        );

    /// <summary>Shows that something has been paid for: the money bursts out, and a cash register rings.</summary>
    public static void Chachin<T>(
        this EffectRegistry<T> effects,
        Vector2 p,
        params IReadOnlyList<CurrencySTO> currencies
    )
        where T : EffectRegistry<T>
    {
        foreach (var price in currencies)
            if (price.value > 0)
                effects.Emit(
                    BurstOf(price.currency_id),
                    Math.Clamp((int)price.value, 1, MaxParticles),
                    p,
                    OfSeason(price.currency_id)
                );
        SoundManager.instance.PlayFx("ui-buy");
    }

    /// <summary>
    /// Returns the picture of the season's currency. It changes every season, while the emitter is created only once.
    /// Returns null for all other currencies, whose pictures never change.
    /// </summary>
    static Picture? OfSeason(CurrencyId currency) =>
        currency == CurrencyId.TokenAF22 ? Pictures.Get(SeasonLook.Token) : null;

    static EffectId BurstOf(CurrencyId currency) =>
        currency switch
        {
            CurrencyId.Coins => EffectId.WasteCoins,
            CurrencyId.CoinsFTR => EffectId.WasteCoinsFTR,
            CurrencyId.Nails => EffectId.WasteNails,
            CurrencyId.TokenXmas20 => EffectId.WasteTokens,
            CurrencyId.TokenValentine20 => EffectId.WasteTokensVal,
            CurrencyId.TokenAF22 => EffectId.WasteTokensAF22,
            CurrencyId.TokenMiniGame => EffectId.WasteTokenMiniGame,
            CurrencyId.TokenMiniGameHall => EffectId.WasteTokenMiniGameHall,
            CurrencyId.TokenMiniGameXmas => EffectId.WasteTokenPokerMiniGame,
            CurrencyId.TicketsDecos => EffectId.WasteTicketDecos,
            CurrencyId.VoucherRework => EffectId.WasteVoucherRework,
            CurrencyId.StageVoucher => EffectId.WasteStageVoucher,
            _ => EffectId.WasteGems,
        };
}
