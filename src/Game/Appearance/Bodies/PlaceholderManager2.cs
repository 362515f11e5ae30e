namespace Kettlorum.Game.Appearance;

/// <summary>
/// What cooks wear, pool by pool. All bodies of a pool look alike: the cook in the level, the one in the shop, a rival. Suits do not count:
/// each has a body of its own.
/// </summary>
public sealed class PlaceholderManager2 : OnePerGame<PlaceholderManager2>
{
    /// <param name="outfitId">The kind of thing that decides.</param>
    /// <param name="overrideId">What changes on the body.</param>
    /// <param name="assets">One for each thing of that kind.</param>
    public sealed record SwapOverrideAssetGroupDTO(
        OutfitManager.OutfitId outfitId,
        string overrideId,
        List<SwapOverrideAssetDTO> assets
    );

    /// <param name="outfitName">Who wears this.</param>
    /// <param name="libAsset">Gets the whole body drawn so: an item of the puppets' wardrobe. Null to leave it as it is.</param>
    public sealed record SwapOverrideAssetDTO(string outfitName, string? libAsset);

    /// <summary>Each in the order in which its kinds were first chosen.</summary>
    readonly Dictionary<string, OrderedDictionary<OutfitManager.OutfitId, string>> dict_pools = [];

    /// <summary>A skin changes the whole body.</summary>
    public List<SwapOverrideAssetGroupDTO> swapOverrideAssets =
    [
        .. from category in OutfitTable.Looks
        where category.Key is OutfitManager.OutfitId.Skin_Boy or OutfitManager.OutfitId.Skin_Girl
        select new SwapOverrideAssetGroupDTO(
            category.Key,
            "skin",
            [.. category.Select(static skin => new SwapOverrideAssetDTO(skin.Name, skin.Wear))]
        ),
    ];

    /// <summary>Somebody in this pool has dressed.</summary>
    public event Action<string>? onSelectionChange;

    public void Select(string poolId, OutfitManager.OutfitId cat, string selection)
    {
        if (!dict_pools.TryGetValue(poolId, out var pool))
            dict_pools[poolId] = pool = [];
        pool[cat] = selection;
        onSelectionChange?.Invoke(poolId);
    }

    /// <summary>Null for a pool that nobody has dressed.</summary>
    public OrderedDictionary<OutfitManager.OutfitId, string>? GetSelection(string poolId) =>
        dict_pools.GetValueOrDefault(poolId);

    public SwapOverrideAssetDTO? GetSwapOverrideAsset(
        string poolId,
        OutfitManager.OutfitId outfitId,
        string overrideId
    ) =>
        GetSelection(poolId)?.TryGetValue(outfitId, out var worn) == true
            ? FindSwapOverrideAssetGroup(outfitId, overrideId, worn)
            : null;

    public SwapOverrideAssetDTO? FindSwapOverrideAssetGroup(
        OutfitManager.OutfitId outfitId,
        string overrideId,
        string outfitName
    ) =>
        swapOverrideAssets
            .Where(group => group.outfitId == outfitId && group.overrideId == overrideId)
            .SelectMany(static group => group.assets)
            .FirstOrDefault(asset => asset.outfitName == outfitName);
}
