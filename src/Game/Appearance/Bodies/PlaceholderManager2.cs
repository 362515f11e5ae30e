namespace Kettlorum.Game.Appearance;

/// <summary>
/// The clothes that cooks wear, grouped into pools. All bodies in the same pool wear the same clothes. For example,
/// there's one pool for the cook at work and another for the cook in the shop. Suits aren't included, because each suit
/// has a body of its own.
/// </summary>
public sealed class PlaceholderManager2 : OnePerGame<PlaceholderManager2>
{
    /// <param name="outfitId">The kind of clothing that changes how the body looks.</param>
    /// <param name="overrideId">The name of what changes, such as "skin".</param>
    /// <param name="assets">The changes, one for each item of that kind.</param>
    public sealed record SwapOverrideAssetGroupDTO(
        OutfitManager.OutfitId outfitId,
        string overrideId,
        List<SwapOverrideAssetDTO> assets
    );

    /// <param name="outfitName">The item that changes how the body looks.</param>
    /// <param name="libAsset">
    /// The item of the puppets' wardrobe that is drawn on the whole body, or null to leave the body as it is.
    /// </param>
    public sealed record SwapOverrideAssetDTO(string outfitName, string? libAsset);

    /// <summary>
    /// For each pool, the items that its bodies wear, by kind. The kinds are in the order in which they were first
    /// chosen.
    /// </summary>
    readonly Dictionary<string, OrderedDictionary<OutfitManager.OutfitId, string>> dict_pools = [];

    /// <summary>The items that change how the whole body looks. Only skins do that.</summary>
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

    /// <summary>Raised when the clothes of a pool have changed, with the id of the pool.</summary>
    public event Action<string>? onSelectionChange;

    public void Select(string poolId, OutfitManager.OutfitId cat, string selection)
    {
        if (!dict_pools.TryGetValue(poolId, out var pool))
            dict_pools[poolId] = pool = [];
        pool[cat] = selection;
        onSelectionChange?.Invoke(poolId);
    }

    /// <summary>Returns the clothes of a pool, or null if none have been chosen for it.</summary>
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
