namespace Kettlorum.Game.Foodtruck;

/// <summary>Hands out several of the road's gifts at once.</summary>
static class RewardClaimBatch
{
    /// <summary>The currency of a gift, by its ID in the table of gifts.</summary>
    static readonly Dictionary<string, CurrencyId> currencies = new()
    {
        ["FOODTRUCK COINS"] = CurrencyId.CoinsFTR,
        ["GEMS"] = CurrencyId.Gems,
        ["XPFUEL"] = CurrencyId.FuelFTR,
        ["DECOTICKETS"] = CurrencyId.TicketsDecos,
        ["GACHA_SPIN"] = CurrencyId.GachaSpin,
        ["SPICES"] = CurrencyId.Spices,
        ["RANDOM BOOSTER"] = CurrencyId.Powerups,
    };

    static readonly Dictionary<CurrencyId, string> names = new()
    {
        [CurrencyId.CoinsFTR] = "coins",
        [CurrencyId.Gems] = "gems",
        [CurrencyId.FuelFTR] = "fuel",
        [CurrencyId.TicketsDecos] = "decotickets",
        [CurrencyId.GachaSpin] = "spins",
        [CurrencyId.Spices] = "spices",
        [CurrencyId.Powerups] = "booster",
    };

    internal static Words NameOf(string id) => new($"ftr_prize_{names[currencies[id]]}");

    /// <summary>Returns the icon of a gift, or null for an unknown gift.</summary>
    internal static string? PictureOf(string id) =>
        currencies.TryGetValue(id, out var currency) ? CurrencyIcons.Of(currency) : null;

    /// <param name="onComplete">Called when the player has taken the gifts, or immediately if there are none.</param>
    internal static void ClaimMany(IReadOnlyList<RewardSlotDataDTO> rewards, Action onComplete)
    {
        var amounts = new List<CurrencySTO>();
        foreach (var gift in rewards)
        {
            if (!currencies.TryGetValue(gift.id, out var currency))
                continue;
            // The contents of these gifts are drawn at random, or presented as a single item. So several gifts of the
            // same kind are combined into one.
            var index = currency is CurrencyId.GachaSpin or CurrencyId.Spices or CurrencyId.Powerups
                ? amounts.FindIndex(amount => amount.currency_id == currency)
                : -1;
            if (index >= 0)
                amounts[index] = amounts[index] with { value = amounts[index].value + gift.ammount };
            else
                amounts.Add(new(currency, gift.ammount, TrackingAnalManager.FOODTRUCK));
        }
        if (amounts.Count == 0)
        {
            onComplete();
            return;
        }
        var fuel = (int)
            amounts.Where(static amount => amount.currency_id == CurrencyId.FuelFTR).Sum(static amount => amount.value);
        if (fuel > 0)
        {
            FoodtruckProgressController.instance.AddFuelCollection(fuel);
            FTR_SaveSystem.instance.SaveScoreAds(fuel);
        }
        PopupClaimPrize.CreateSequence(
            new() { has_minigame_chest = true, Prizes = [.. amounts.SelectMany(static amount => Prize.Of(amount))] },
            () =>
            {
                SoundManager.instance.PlayFx("check-2");
                onComplete();
            }
        );
    }
}
