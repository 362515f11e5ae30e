namespace Kettlorum.Game.Machines;

/// <summary>The floor of a level's scene, with all that listens to taps on it and shows signs over it.</summary>
public static class LevelFloor
{
    /// <summary>Where the first cell lies on the screen: the whole back of the cafe is seen, and the road in front of it.</summary>
    internal static readonly Vector2 FirstCell = new(-442, -86);

    /// <summary>Builds the floor, after the seats: the map asks whose it is.</summary>
    public static void Build(SceneObject root) => Build(root, WorldIso.MapType.SINGLEPLAYER, FirstCell, CafeMap.Rows);

    /// <inheritdoc cref="Build(SceneObject)"/>
    internal static void BuildForTwo(SceneObject root) =>
        Build(root, WorldIso.MapType.VERSUS, DuelMap.FirstCell, DuelMap.Cells);

    static void Build(SceneObject root, WorldIso.MapType kind, Vector2 firstCell, int rows)
    {
        var map = root.Child("map");
        var signs = root.Child("signs");
        map.Position = signs.Position = firstCell;
        root.Add(new IsoSorting.IsoWorldSorting());
        root.Add(new MachineManager { canvas = signs, ani_enter_fab = LevelEffects.Entrance });
        root.Add(new QueueManager { canvas = signs });
        root.Add(new InputRayCaster());
        root.Add(new SwipeManager());
        root.Add(
            new WorldIso
            {
                map_tile = map,
                grid_x = CafeMap.Columns,
                grid_y = rows,
                map_type = kind,
            }
        );
    }
}
