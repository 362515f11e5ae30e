namespace Kettlorum.Game;

/// <summary>What belongs to one cafe and is loaded with it. So far only its maps.</summary>
public sealed class DLCStageResources2
{
    public Template? map_tile, map_tile_vs;
}

/// <summary>Loads what belongs to a cafe. So far it only hands out what is there.</summary>
public sealed class DLCManager : OnePerGame<DLCManager>
{
    /// <summary>Of the cafe that the player is in; null while none is loaded.</summary>
    public DLCStageResources2? dlc_res;

    public Template? GetMap() => dlc_res?.map_tile;
    public Template? GetMapVS() => dlc_res?.map_tile_vs;
}
