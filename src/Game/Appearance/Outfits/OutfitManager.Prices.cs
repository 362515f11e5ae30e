namespace Kettlorum.Game.Appearance;

/// <summary>
/// Adds the prices in gems. They only depend on an item's kind and rarity, not on the price in the catalogue.
/// </summary>
public sealed partial class OutfitManager
{
    static readonly Dictionary<RarityId, int> suitPrices = new()
    {
        [RarityId.Green] = 20,
        [RarityId.Blue] = 30,
        [RarityId.Purple] = 40,
        [RarityId.Orange] = 50,
    };
    static readonly Dictionary<RarityId, int> hatPrices = new()
    {
        [RarityId.Green] = 10,
        [RarityId.Blue] = 15,
        [RarityId.Purple] = 20,
        [RarityId.Orange] = 25,
    };
    static readonly Dictionary<RarityId, int> otherPrices = new()
    {
        [RarityId.Green] = 5,
        [RarityId.Blue] = 10,
        [RarityId.Purple] = 15,
        [RarityId.Orange] = 20,
    };

    /// <summary>
    /// Sets all prices. Free items stay free. White items, and items that cost something other than coins or gems, keep
    /// their price.
    /// </summary>
    public void OnRemoteUpdate()
    {
        foreach (var category in items)
        foreach (var item in category.collection)
            if (
                item.price is { currency_id: CurrencyId.Coins or CurrencyId.Gems, value: not 0 }
                && PricesOf(category.id).TryGetValue(item.rarity, out var gems)
            )
                item.price = item.price with { currency_id = CurrencyId.Gems, value = gems };
    }

    static Dictionary<RarityId, int> PricesOf(OutfitId id) =>
        id switch
        {
            OutfitId.Suits_Boy or OutfitId.Suits_Girl => suitPrices,
            OutfitId.Hair_Boy or OutfitId.Hat_Boy or OutfitId.Hair_Girl or OutfitId.Hat_Girl => hatPrices,
            _ => otherPrices,
        };
}
