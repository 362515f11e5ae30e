namespace Kettlorum.Game.Appearance;

/// <summary>
/// Adds methods that pick a random item of this kind as a prize. The same seed always picks the same item. If nothing
/// fits, the result is null.
/// </summary>
public sealed partial class OutfitDTO
{
    /// <summary>Masks that are no longer given as prizes, because they recall the pandemic.</summary>
    static readonly string[] retiredMasks = ["mask_boy_coronavirus", "mask_girl_coronavirus"];

    /// <summary>The value of <c>msg_blocked</c> for clothes that are only available during their season.</summary>
    internal const string InSeasonOnly = "val24_obtainable";

    bool IsSkin => id is OutfitManager.OutfitId.Skin_Boy or OutfitManager.OutfitId.Skin_Girl;

    /// <param name="rarity">
    /// If this is white, a green item is picked instead, because white items are never prizes.
    /// </param>
    public OutfitLevelDTO? GetRandomGift(OutfitManager.RarityId rarity, int? seed = null, bool exclude_collected = true)
    {
        float ChanceOf(OutfitManager.RarityId other) => rarity == other ? 1 : 0;
        return GetRandomGift(
            ChanceOf(OutfitManager.RarityId.Green),
            ChanceOf(OutfitManager.RarityId.Blue),
            ChanceOf(OutfitManager.RarityId.Purple),
            ChanceOf(OutfitManager.RarityId.Orange),
            seed,
            exclude_collected
        );
    }

    /// <summary>
    /// First picks a rarity by the given probabilities, then an item of that rarity. If the probabilities add up to
    /// less than 1, the rest counts as green.
    /// </summary>
    public OutfitLevelDTO? GetRandomGift(
        float pb_green,
        float pb_blue,
        float pb_purple,
        float pb_orange,
        int? seed = null,
        bool exclude_collected = true
    )
    {
        var rarity = RandomDistribution.DrawRarity<OutfitManager.RarityId>(
            pb_green,
            pb_blue,
            pb_purple,
            pb_orange,
            seed
        );
        return Pick(
            seed,
            item =>
                item.rarity == rarity
                && item.Type == "NORMAL"
                && (item.price.value != 0 || IsSkin)
                && IsOnOffer(item)
                && !(exclude_collected && item.IsCollected)
                && !retiredMasks.Contains(item.name)
        );
    }

    public OutfitLevelDTO? GetRandomEventLegacyGift(
        OutfitManager.RarityId rarity,
        int? seed = null,
        List<string>? exclude_outfits = null,
        bool exclude_collected = true
    ) =>
        Pick(
            seed,
            item =>
                item.rarity == rarity
                && item.Type == "EVENT"
                && item.price.value != 0
                && IsOnOffer(item)
                && !(exclude_collected && item.IsCollected)
                && item.msg_blocked != InSeasonOnly
                && exclude_outfits?.Contains(item.name) != true
                && !retiredMasks.Contains(item.name)
        );

    /// <summary>
    /// Picks an item that can be won on the food truck's tours. If the player already owns all of them, picks one that
    /// they own.
    /// </summary>
    public OutfitLevelDTO? GetRandomFoodTruckGift(
        OutfitManager.RarityId rarity,
        int? seed = null,
        List<string>? exclude_outfits = null,
        bool exclude_collected = true
    )
    {
        var found = Pick(
            seed,
            item =>
                IsWon(item, rarity)
                && !(exclude_collected && item.IsCollected)
                && exclude_outfits?.Contains(item.name) != true
        );
        if (found is not null)
            return found;
        MyLogger.Log($"No hay trajes disponibles para el foodtruck en la rareza {rarity}");
        return Pick(null, item => IsWon(item, rarity));
    }

    public OutfitLevelDTO? GetRandomGachaGift(int? seed = null) =>
        Pick(seed, item => IsWon(item, OutfitManager.RarityId.Orange) && !retiredMasks.Contains(item.name));

    /// <summary>Picks any item, because bots may wear everything.</summary>
    public OutfitLevelDTO? GetRandomBot(Random rng) =>
        collection.Count == 0 ? null : collection[rng.Next(collection.Count)];

    /// <summary>Returns all items that have one of the given rarities.</summary>
    public List<OutfitLevelDTO> GetOutfits(
        List<OutfitManager.RarityId> rarity,
        bool include_collected,
        bool include_unCollected
    ) =>
        collection.FindAll(item =>
            rarity.Contains(item.rarity) && (item.IsCollected ? include_collected : include_unCollected)
        );

    static bool IsOnOffer(OutfitLevelDTO item) => !item.is_hidden && !item.is_deprecated;

    static bool IsWon(OutfitLevelDTO item, OutfitManager.RarityId rarity) =>
        item.rarity == rarity && item.price.value != 0 && IsOnOffer(item) && item.Type != "PVP";

    OutfitLevelDTO? Pick(int? seed, Predicate<OutfitLevelDTO> fits)
    {
        var candidates = collection.FindAll(fits);
        return candidates.Count == 0
            ? null
            : candidates[(seed is { } value ? new Random(value) : Chance.Shared).Next(candidates.Count)];
    }
}
