namespace Kettlorum.Game.Workshop;

/// <summary>A ghost of the cook on the floor: shows how he would stand in a cell, which way he would look, and what would cover him.</summary>
public sealed class PlayerDebug : Component
{
    /// <summary>Cooks are told to stand in finer layers than there are: both seats have one each.</summary>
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

    /// <summary>One for each way: to the upper right, the lower left, the lower right and the upper left.</summary>
    public required Drawn debug_ghost_n;
    public required Drawn debug_ghost_s;
    public required Drawn debug_ghost_e;
    public required Drawn debug_ghost_w;

    public void SetPosition(int x, int y)
    {
        iso.p_x = x;
        iso.p_y = y;
        iso.RefreshIso();
    }

    /// <summary>Nobody is seen while he looks nowhere.</summary>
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
