namespace Kettlorum.Game.Store;

/// <summary>
/// Lists the contents of a bundle as icons with short texts, such as "3 gems, 2 hours". Whatever isn't in the bundle is
/// left out.
/// </summary>
static class Goods
{
    static readonly CurrencyId[] money =
    [
        CurrencyId.Coins,
        CurrencyId.Gems,
        CurrencyId.Ingredients,
        CurrencyId.Tickets,
        CurrencyId.TicketsDecos,
        CurrencyId.StageVoucher,
    ];

    internal static IEnumerable<(string Icon, string Text)> Of(PurchaseManager.OfferDTO3 basket) =>
        Of(basket, static _ => true);

    /// <param name="isCounted">
    /// Receives the names of the clothes, dances or keychains of one entry. Returns false if they're shown in another
    /// way, and must not be counted here.
    /// </param>
    internal static IEnumerable<(string Icon, string Text)> Of(
        PurchaseManager.OfferDTO3 basket,
        Func<List<string>, bool> isCounted
    ) =>
        Of(
                basket.rewards,
                basket.gacha_spins,
                basket.refills,
                basket.powerups.Select(static piece => (piece.id, piece.quantity)),
                basket.species,
                basket.outfits.Count(piece => isCounted(piece.OutfitNames)),
                basket.dances.Count(piece => isCounted(piece.danceNames)),
                basket.keychains.Count(piece => isCounted(piece.keychainNames)),
                basket.fukus.Count
            )
            .Concat(basket.prank_free_spins.Sum() is > 0 and var safe ? [("prize-wheel", Numbers.Format(safe))] : []);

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
        List<CurrencySTO> sums,
        List<int> spins,
        List<BalanceManager.UnlimitedRefillId> refills,
        IEnumerable<(string Id, int Quantity)> powers,
        List<int> spices,
        int clothes,
        int dances,
        int keychains,
        int bags
    )
    {
        if (clothes > 0)
            yield return ("interface/prize/outfit", Numbers.Format(clothes));
        if (dances > 0)
            yield return ("music", Numbers.Format(dances));
        foreach (var currency in money)
            if (sums.Where(sum => sum.currency_id == currency).Sum(static sum => sum.value) is > 0 and var sum)
                yield return (CurrencyIcons.Of(currency), GetNiceQuantity(sum));
        if (spins.Sum() is > 0 and var turns)
            yield return ("capsule", GetNiceQuantity(turns));
        if (refills is [.., var refill] && BalanceManager.instance.GetUnlimitedRefill(refill) is { } time)
            yield return ("ingredients-endless", time.titleUnit);
        foreach (var power in powers.GroupBy(static power => power.Id))
            yield return (PowerUpTable.IconOf(power.Key), Numbers.Format(power.Sum(static piece => piece.Quantity)));
        if (spices.Sum() is > 0 and var jars)
            yield return ("spice-jar", GetNiceQuantity(jars));
        if (keychains > 0)
            yield return ("interface/prize/keychain", Numbers.Format(keychains));
        if (bags > 0)
            yield return ("interface/prize/bag-paper-closed", Numbers.Format(bags));
    }

    /// <summary>
    /// Writes amounts in full, such as "1,500". The player pays for them and should know them exactly.
    /// </summary>
    internal static string GetNiceQuantity(float q) => Numbers.Format(q);
}
