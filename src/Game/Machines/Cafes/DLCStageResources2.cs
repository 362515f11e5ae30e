namespace Kettlorum.Game.Machines;

/// <summary>The resources of one cafe, which are loaded together.</summary>
public sealed partial class DLCStageResources2
{
    public ProductIcoSpawner? product_ico_spawner;
    public SpotIcoSpawner? spot_ico_spawner;
    public SpotSpawner? spot_spawner;

    /// <summary>Builds the floor for a normal day.</summary>
    public Template? map_tile;

    /// <summary>Builds the floor for a duel.</summary>
    public Template? map_tile_vs;

    /// <summary>
    /// The landscape behind the cafe's map of days. It can be repeated horizontally without a visible seam.
    /// </summary>
    public Picture? background;

    /// <summary>The shop's pictures of the spots, by level.</summary>
    public SpriteDictLevels? shop_thumbs;

    public SpriteDict? thumbs_burned_dict;

    public void Init()
    {
        product_ico_spawner?.Init();
        spot_ico_spawner?.Init();
        spot_spawner?.Init();
    }

    /// <summary>Returns true if none of the required resources is missing.</summary>
    public bool HasAssets() =>
        product_ico_spawner is not null
        && spot_ico_spawner is not null
        && spot_spawner is not null
        && map_tile is not null
        && map_tile_vs is not null
        && background is not null
        && shop_thumbs is not null;
}
