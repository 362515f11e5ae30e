namespace Kettlorum.Game.World;

/// <summary>
/// The floor of a level, which is a grid of cells. It builds the cafe's map, stores which cells are blocked, and finds
/// all objects on the floor by name.
/// </summary>
/// <remarks>
/// <see cref="Created"/> builds the map, and moves its objects to their cells. <see cref="Started"/> then adds the
/// machines and other things that the player has bought, and raises <see cref="OnStartAfterSpots"/>.
/// </remarks>
public sealed partial class WorldIso : OnePerScene<WorldIso>
{
    public enum MapType
    {
        SINGLEPLAYER,
        VERSUS,
    }

    public delegate void StartAfterSpots();

    /// <summary>Raised once everything that the player has bought is on the floor.</summary>
    public static event StartAfterSpots? OnStartAfterSpots;

    /// <summary>The parent of all objects on the floor.</summary>
    public required SceneObject map_tile;

    /// <summary>
    /// An object that's moved to the rival's half when the map of a duel is built. Null if there's none.
    /// </summary>
    public SceneObject? dimenstion_p2;

    public MapType map_type;

    bool is_ready;

    /// <summary>
    /// True once the map has been built and its objects are in their cells. If the cafe has no map, this stays false.
    /// </summary>
    public bool IsReady => is_ready;

    /// <summary>Runs before all objects on the floor, because they need its cells.</summary>
    public override int Order => -100;

    protected override void Created()
    {
        CreateGrid();
        if (!LoadMap())
        {
            Log.Error($"The cafe has no map for {map_type}, so its floor stays empty.");
            return;
        }
        foreach (var iso in map_tile.All<ObjectIso>(evenInactive: false).ToList())
            iso.Init();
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
            AssignHalves(map.Children[0], map.Children[1]);
        else
            SetOmniplayer(map, PlayerManager.instance.omni_player1);
        return true;
    }

    void AssignHalves(SceneObject half1, SceneObject half2)
    {
        SetOmniplayer(half1, PlayerManager.instance.omni_player1);
        dimenstion_p2?.Position = half2.Position;
        SetOmniplayer(half2, PlayerManager.instance.omni_player2);
    }

    /// <summary>Makes a player the owner of all usable objects in a part of the map.</summary>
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
