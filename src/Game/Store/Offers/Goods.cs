namespace Kettlorum.Game.Store;

/// <summary>
/// Lists the contents of a bundle as icons with short texts, such as "3 gems, 2 hours". Whatever isn't in the bundle is
/// left out.
/// </summary>
static class Goods
{
    static readonly CurrencyId[] currencies =
    [
        CurrencyId.Coins,
        CurrencyId.Gems,
        CurrencyId.Ingredients,
        CurrencyId.Tickets,
        CurrencyId.TicketsDecos,
        CurrencyId.StageVoucher,
    ];

    internal static IEnumerable<(string Icon, string Text)> Of(PurchaseManager.OfferDTO3 bundle) =>
        Of(bundle, static _ => true);

    /// <param name="isCounted">
    /// Called for each entry of clothes, dances or keychains, with the names of the items that it can be. Returns false
    /// if the entry is shown in another way, and must not be counted here.
    /// </param>
    internal static IEnumerable<(string Icon, string Text)> Of(
        PurchaseManager.OfferDTO3 bundle,
        Func<List<string>, bool> isCounted
    ) =>
        Of(
                bundle.rewards,
                bundle.gacha_spins,
                bundle.refills,
                bundle.powerups.Select(static piece => (piece.id, piece.quantity)),
                bundle.species,
                bundle.outfits.Count(piece => isCounted(piece.OutfitNames)),
                bundle.dances.Count(piece => isCounted(piece.danceNames)),
                bundle.keychains.Count(piece => isCounted(piece.keychainNames)),
                bundle.fukus.Count
            )
            .Concat(
                bundle.prank_free_spins.Sum() is > 0 and var pranklessSpins
                    ? [("prize-wheel", Numbers.Format(pranklessSpins))]
                    : []
            );

    internal static IEnumerable<(string Icon, string Text)> Of(PurchaseManager.OfferDTO pack) =>
        Of([.. pack.rewards], [], pack.refills, [], [], pack.outfits.Count, 0, 0, 0);

    /// <summary>Leaves out clothes, because they're shown with pictures of their own.</summary>
    internal static IEnumerable<(string Icon, string Text)> Of(SeasonGift gift) =>
        Of(
            gift.currencies,
            gift.freeSpins,
            gift.unlimitedRefills,
            gift.powerups.Select(static piece => (piece.id, piece.quantity)),
            gift.species,
            0,
            gift.dances.Count,
            gift.keychains.Count,
            gift.fukus.Count
        );

    static IEnumerable<(string Icon, string Text)> Of(
        List<CurrencySTO> amounts,
        List<int> spins,
        List<BalanceManager.UnlimitedRefillId> refills,
        IEnumerable<(string Id, int Quantity)> powers,
        List<int> spices,
        int clothes,
        int dances,
        int keychains,
        int luckyBags
    )
    {
        if (clothes > 0)
            yield return ("interface/prize/outfit", Numbers.Format(clothes));
        if (dances > 0)
            yield return ("music", Numbers.Format(dances));
        foreach (var currency in currencies)
            if (
                amounts.Where(amount => amount.currency_id == currency).Sum(static amount => amount.value)
                is > 0
                    and var amount
            )
                yield return (CurrencyIcons.Of(currency), GetNiceQuantity(amount));
        if (spins.Sum() is > 0 and var spinCount)
            yield return ("capsule", GetNiceQuantity(spinCount));
        if (refills is [.., var refill] && BalanceManager.instance.GetUnlimitedRefill(refill) is { } time)
            yield return ("ingredients-endless", time.titleUnit);
        foreach (var power in powers.GroupBy(static power => power.Id))
            yield return (PowerUpTable.IconOf(power.Key), Numbers.Format(power.Sum(static piece => piece.Quantity)));
        if (spices.Sum() is > 0 and var spiceCount)
            yield return ("spice-jar", GetNiceQuantity(spiceCount));
        if (keychains > 0)
            yield return ("interface/prize/keychain", Numbers.Format(keychains));
        if (luckyBags > 0)
            yield return ("interface/prize/bag-paper-closed", Numbers.Format(luckyBags));
    }

    /// <summary>
    /// Writes amounts in full, such as "1,500". The player pays for them and should know them exactly.
    /// </summary>
    internal static string GetNiceQuantity(float q) => Numbers.Format(q);
}
