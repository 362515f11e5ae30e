namespace Kettlorum.Game.Workshop;

/// <summary>
/// A transparent cook that shows how the real one would stand in a cell: which way the cook faces, and what would be in
/// front of the cook.
/// </summary>
public sealed class PlayerDebug : Component
{
    /// <summary>
    /// The layer in which cooks are actually drawn, by the layer that is requested. Each half of the floor has only one
    /// layer for cooks.
    /// </summary>
    static readonly Dictionary<string, string> seats = new()
    {
        ["ObjectIsoBot"] = "ObjectIso",
        ["ObjectIso"] = "ObjectIso",
        ["ObjectIsoTop"] = "ObjectIso",
        ["ObjectIsoBotter3"] = "ObjectIsoBotter2",
        ["ObjectIsoBotter2"] = "ObjectIsoBotter2",
        ["ObjectIsoBotter"] = "ObjectIsoBotter2",
    };

    public required ObjectIso iso;
    public required ObjectDepthGroup depth;
    public required SortGroup sortingGroup;

    /// <summary>The cook looking to the upper right.</summary>
    public required Drawn debug_ghost_n;

    /// <summary>The cook looking to the lower left.</summary>
    public required Drawn debug_ghost_s;

    /// <summary>The cook looking to the lower right.</summary>
    public required Drawn debug_ghost_e;

    /// <summary>The cook looking to the upper left.</summary>
    public required Drawn debug_ghost_w;

    public void SetPosition(int x, int y)
    {
        iso.p_x = x;
        iso.p_y = y;
        iso.RefreshIso();
    }

    /// <summary>Shows the cook looking in this direction. If the direction is zero, no cook is shown.</summary>
    public void SetDirection(float direction_x, float direction_y, string layer)
    {
        foreach (var other in (Drawn[])[debug_ghost_n, debug_ghost_s, debug_ghost_e, debug_ghost_w])
            other.Object.Active = false;
        if (Math.Abs(direction_x) != 1 && Math.Abs(direction_y) != 1)
            return;
        var ghost =
            direction_x == 1 ? debug_ghost_e
            : direction_x == -1 ? debug_ghost_w
            : direction_y == 1 ? debug_ghost_n
            : debug_ghost_s;
        ghost.Object.Active = true;
        SetSorting(layer, ghost);
    }

    public void SetSorting(string layer, Drawn spr)
    {
        sortingGroup.Layer = seats.GetValueOrDefault(layer, sortingGroup.Layer);
        depth.RenderOrder();
        spr.Layer = sortingGroup.Layer;
        spr.SortOrder = sortingGroup.SortOrder;
    }
}
