namespace Kettlorum.Game.Machines;

/// <remarks>
/// This part looks up resources in the loaded cafe. While none is loaded, it asks the modules instead, such as the one
/// of the food truck. For maps, it always asks the active modules first.
/// </remarks>
public sealed partial class DLCManager
{
    /// <summary>
    /// Returns the template of a spot at an upgrade level. It comes from the loaded cafe or, if that has none, from the
    /// templates that all cafes share.
    /// </summary>
    public Template? GetSpot(string Id, int level) =>
        (
            dlc_res is { } cafe
                ? cafe.spot_spawner?.GetSpot(Id, level)
                : QueryModules(module => module.GetSpot(Id, level))
        ) ?? spot_spawner_commons.GetSpot(Id, level);

    /// <summary>
    /// Returns the template of one of a spot's additional models. It comes from the loaded cafe or, if that has none,
    /// from the templates that all cafes share.
    /// </summary>
    public Template? GetExtraSpot(string Id, int level, int index) =>
        (
            dlc_res is { } cafe
                ? cafe.spot_spawner?.GetExtraSpot(Id, level, index)
                : QueryModules(module => module.GetExtraSpot(Id, level, index))
        ) ?? spot_spawner_commons.GetExtraSpot(Id, level, index);

    public ProductIcoSpawner.ProductIcoDTO? GetProductIco(string product_id) =>
        dlc_res is { } cafe
            ? cafe.product_ico_spawner?.GetIco(product_id)
            : QueryModules(module => module.GetProductIco(product_id));

    public SpotIcoSpawner.SpotIcoDTO? GetSpotIco(string id) =>
        dlc_res is { } cafe ? cafe.spot_ico_spawner?.GetIco(id) : QueryModules(module => module.GetSpotIco(id));

    public Picture? GetThumb(string spot_id, int level) =>
        dlc_res is { } cafe
            ? cafe.shop_thumbs?.GetSprite(spot_id, level)
            : QueryModules(module => module.GetThumb(spot_id, level));

    public SpriteDict? GetBurnedThumbs() =>
        dlc_res is { } cafe ? cafe.thumbs_burned_dict : QueryModules(static module => module.GetBurnedThumbs());

    public Template? GetMap() =>
        QueryModules(static module => module.GetMap(), onlyExecuting: true) ?? dlc_res?.map_tile;

    public Template? GetMapVS() => dlc_res?.map_tile_vs;

    public Picture? GetLevelBack() => dlc_res?.background;

    public Template? GetPrefabById(string prefabID) =>
        QueryModules(module => module.GetPrefabByID(prefabID), onlyExecuting: true);

    public Picture? GetSpriteById(string spriteID) =>
        QueryModules(module => module.GetSpriteByID(spriteID), onlyExecuting: true);

    /// <summary>Asks one module after another, and returns the first result that isn't null.</summary>
    T? QueryModules<T>(Func<IDlcModuleStage, T?> query, bool onlyExecuting = false)
        where T : class
    {
        foreach (var module in modules)
            if (
                module is IDlcModuleStage stage
                && (!onlyExecuting || module.CanExecute())
                && query(stage) is { } result
            )
                return result;
        return null;
    }
}
