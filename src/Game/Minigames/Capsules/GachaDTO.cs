namespace Kettlorum.Game;

/// <summary>An album that the machine fills.</summary>
public sealed class GachaDTO : ItemCollectDTO<GachaManager.GachaId, GachaLevelDTO>
{
    /// <summary>How likely each rarity is, in all 1.</summary>
    static readonly (GachaManager.RarityId Rarity, float Weight)[] rarity_weights =
    [
        (GachaManager.RarityId.Green, .6f), (GachaManager.RarityId.Blue, .34f), (GachaManager.RarityId.Purple, .05f), (GachaManager.RarityId.Orange, .01f),
    ];

    readonly WeightedRandomSelector<(GachaManager.RarityId Rarity, float Weight)> weighted_selector = new(rarity_weights, static rarity => rarity.Weight);

    public GachaManager.RarityId GetRandomRarity() => weighted_selector.Select(1, try_avoid_dupes: false)[0].Rarity;

    /// <summary>One of them, which the player may have already. Rare ones come seldom.</summary>
    public GachaLevelDTO GetRandomGift()
    {
        var rarity = GetRandomRarity();
        var candidates = collection.FindAll(item => item.rarity == rarity && item is { is_hidden: false, is_deprecated: false, _isBlocked: false });
        return candidates[Chance.Shared.Next(candidates.Count)];
    }

    /// <summary>The player has all that can still be had.</summary>
    public bool IsCollectionComplete() => collection.TrueForAll(static item => item.IsCollected || item.is_hidden || item.is_deprecated);
}

/// <summary>One keychain.</summary>
public sealed class GachaLevelDTO : ItemCollectLevelDTO<GachaManager.GachaId>
{
    public GachaManager.RarityId rarity;

    /// <summary>What dangles from it: a drawing below content/art.</summary>
    public string charm = "";
}
