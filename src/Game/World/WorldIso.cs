namespace Kettlorum.Game.World;

/// <summary>
/// The floor of a level: a grid of cells, drawn as a diamond. It builds the cafe's map, tracks which cells are blocked,
/// and finds everything on the floor by name.
/// </summary>
/// <remarks>
/// <see cref="Created"/> builds the map and puts its objects into their cells. <see cref="Started"/> shows what the
/// player has built at the spots, and then raises <see cref="OnStartAfterSpots"/>.
/// </remarks>
public sealed partial class WorldIso : OnePerScene<WorldIso>
{
    public enum MapType
    {
        SINGLEPLAYER,
        VERSUS,
    }

    public delegate void StartAfterSpots();

    /// <summary>Raised when all spots of the level show what the player has built.</summary>
    public static event StartAfterSpots? OnStartAfterSpots;

    /// <summary>The parent of everything on the floor.</summary>
    public required SceneObject map_tile;

    /// <summary>An object that's moved to the opponent's half of the map.</summary>
    public SceneObject? dimenstion_p2;

    public MapType map_type;

    bool is_ready;

    /// <summary>
    /// True once the map is built and its objects are in their cells. Stays false for a cafe without a map.
    /// </summary>
    public bool IsReady => is_ready;

    /// <summary>Starts before everything on the floor.</summary>
    public override int Order => -100;

    protected override void Created()
    {
        CreateGrid();
        if (!LoadMap())
        {
            Log.Error($"The cafe has no map for {map_type}, so its floor stays empty.");
            return;
        }
        foreach (var thing in map_tile.All<ObjectIso>(evenInactive: false).ToList())
            thing.Init();
        is_ready = true;
    }

    protected override void Started()
    {
        foreach (var spot in map_tile.All<ObjectSpot>(evenInactive: false).ToList())
            spot.Init();
        foreach (var activator in map_tile.All<ObjectSpotActivator>(evenInactive: false).ToList())
            activator.Init();
        OnStartAfterSpots?.Invoke();
    }

    bool LoadMap()
    {
        var isVersus = map_type == MapType.VERSUS;
        if ((isVersus ? DLCManager.instance.GetMapVS() : DLCManager.instance.GetMap()) is not { } template)
            return false;
        var map = map_tile.AddChild("map", template);
        if (isVersus)
            ShareMap(map.Children[0], map.Children[1]);
        else
            SetOmniplayer(map, PlayerManager.instance.omni_player1);
        return true;
    }

    void ShareMap(SceneObject half1, SceneObject half2)
    {
        SetOmniplayer(half1, PlayerManager.instance.omni_player1);
        dimenstion_p2?.Position = half2.Position;
        SetOmniplayer(half2, PlayerManager.instance.omni_player2);
    }

    /// <summary>Makes a player the owner of everything that can be used in a part of the map.</summary>
    public static void SetOmniplayer(SceneObject dimension_parent, OmniPlayer? omni_player)
    {
        foreach (var spot in dimension_parent.All<ObjectSpot>())
            spot.omni_player = omni_player;
        foreach (var poke in dimension_parent.All<ObjectPoke>())
            poke.omni_player = omni_player;
        foreach (var activator in dimension_parent.All<ObjectSpotActivator>())
            activator.omniPlayer = omni_player;
        foreach (var cupboard in dimension_parent.All<Refri>())
            cupboard.Init(omni_player);
    }
}
