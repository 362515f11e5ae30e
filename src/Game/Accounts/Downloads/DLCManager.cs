namespace Kettlorum.Game;

/// <summary>What belongs to one cafe and is loaded with it.</summary>
public sealed class DLCStageResources2
{
    public Template? map_tile, map_tile_vs;
    public SpotSpawner? spot_spawner;
    public ProductIcoSpawner? product_ico_spawner;
    public SpotIcoSpawner? spot_ico_spawner;

    public void Init()
    {
        product_ico_spawner?.Init();
        spot_ico_spawner?.Init();
        spot_spawner?.Init();
    }
}

/// <summary>Loads what belongs to a cafe. So far it only hands out what is there.</summary>
public sealed class DLCManager : OnePerGame<DLCManager>
{
    /// <summary>Of the cafe that the player is in; null while none is loaded.</summary>
    public DLCStageResources2? dlc_res;

    /// <summary>Finds out what there is. Nobody waits for it.</summary>
    public void Init(Action onInit) => onInit();

    public Template? GetMap() => dlc_res?.map_tile;
    public Template? GetMapVS() => dlc_res?.map_tile_vs;
    public Template? GetSpot(string id, int level) => dlc_res?.spot_spawner?.GetSpot(id, level);
    public Template? GetExtraSpot(string id, int level, int index) => dlc_res?.spot_spawner?.GetExtraSpot(id, level, index);
    public ProductIcoSpawner.ProductIcoDTO? GetProductIco(string product_id) => dlc_res?.product_ico_spawner?.GetIco(product_id);
    public SpotIcoSpawner.SpotIcoDTO? GetSpotIco(string id) => dlc_res?.spot_ico_spawner?.GetIco(id);
}
