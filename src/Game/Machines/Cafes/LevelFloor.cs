namespace Kettlorum.Game.Machines;

/// <summary>Builds the floor of a level's scene, with the components that handle taps and show signs.</summary>
public static class LevelFloor
{
    /// <summary>
    /// The screen position of the first cell. It's chosen so that the whole back of the cafe and the street in front of
    /// it are visible.
    /// </summary>
    internal static readonly Vector2 FirstCell = new(-442, -86);

    /// <summary>
    /// Builds the floor for a normal day. The player must have been created already, because everything on the floor
    /// needs an owner.
    /// </summary>
    public static void Build(SceneObject root) => Build(root, WorldIso.MapType.SINGLEPLAYER, FirstCell, CafeMap.Rows);

    /// <summary>
    /// Builds the floor for a duel. Both players must have been created already, because everything on the floor needs
    /// an owner.
    /// </summary>
    internal static void BuildForTwo(SceneObject root) =>
        Build(root, WorldIso.MapType.VERSUS, DuelMap.FirstCell, DuelMap.Cells);

    static void Build(SceneObject root, WorldIso.MapType kind, Vector2 firstCell, int rows)
    {
        var map = root.AddChild("map");
        var signs = root.AddChild("signs");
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
