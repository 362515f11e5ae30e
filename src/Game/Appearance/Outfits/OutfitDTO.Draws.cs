namespace Kettlorum.Game.Appearance;

/// <summary>Prizes: one thing of this kind, drawn by luck. The same seed draws the same. Null when nothing fits.</summary>
public sealed partial class OutfitDTO
{
    /// <summary>Nobody should win a reminder of that year.</summary>
    static readonly string[] retiredMasks = ["mask_boy_coronavirus", "mask_girl_coronavirus"];

    /// <summary>The note of clothes that are to be had in the season only.</summary>
    internal const string InSeasonOnly = "val24_obtainable";

    bool IsSkin => id is OutfitManager.OutfitId.Skin_Boy or OutfitManager.OutfitId.Skin_Girl;

    /// <param name="rarity">Of plain things there is no draw: green ones come in their place.</param>
    public OutfitLevelDTO? GetRandomGift(OutfitManager.RarityId rarity, int? seed = null, bool exclude_collected = true)
    {
        float Only(OutfitManager.RarityId wanted) => rarity == wanted ? 1 : 0;
        return GetRandomGift(
            Only(OutfitManager.RarityId.Green),
            Only(OutfitManager.RarityId.Blue),
            Only(OutfitManager.RarityId.Purple),
            Only(OutfitManager.RarityId.Orange),
            seed,
            exclude_collected
        );
    }

    /// <summary>Draws first how rare it is, each with its own chance. What the chances leave of 1 falls to green.</summary>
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

    /// <summary>A player who has won everything may win something again.</summary>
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

    /// <summary>A bot may wear anything.</summary>
    public OutfitLevelDTO? GetRandomBot(Random rng) =>
        collection.Count == 0 ? null : collection[rng.Next(collection.Count)];

    /// <summary>Those of some rarities, owned or not.</summary>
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
            : candidates[(seed is { } own ? new Random(own) : Chance.Shared).Next(candidates.Count)];
    }
}
