namespace Kettlorum.Game.Machines;

/// <summary>What belongs to one cafe and is loaded with it.</summary>
public sealed partial class DLCStageResources2
{
    public ProductIcoSpawner? product_ico_spawner;
    public SpotIcoSpawner? spot_ico_spawner;
    public SpotSpawner? spot_spawner;

    /// <summary>The floor of a day, and of a duel.</summary>
    public Template? map_tile;
    public Template? map_tile_vs;

    /// <summary>The country around the cafe. It joins with itself at the sides.</summary>
    public Picture? background;

    /// <summary>Spots as the shop shows them, by level.</summary>
    public SpriteDictLevels? shop_thumbs;

    /// <summary>What burnt dishes look like in small.</summary>
    public SpriteDict? thumbs_burned_dict;

    public void Init()
    {
        product_ico_spawner?.Init();
        spot_ico_spawner?.Init();
        spot_spawner?.Init();
    }

    /// <summary>Nothing is missing that every cafe needs.</summary>
    public bool HasAssets() =>
        product_ico_spawner is not null
        && spot_ico_spawner is not null
        && spot_spawner is not null
        && map_tile is not null
        && map_tile_vs is not null
        && background is not null
        && shop_thumbs is not null;
}
