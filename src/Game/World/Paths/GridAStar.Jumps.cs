namespace Kettlorum.Game.GridSearch;

/// <summary>
/// This part finds jump points, which are the only cells where a path may have to turn. There's one beside each end of
/// a wall. When the search moves along the Y axis, a cell is also a jump point if it leads to another jump point along
/// the X axis.
/// </summary>
public abstract partial class GridAStar<TPathNode, TUserContext>
{
    IEnumerable<PathNode> GetSuccessor(PathNode node, PathNode end)
    {
        foreach (var neighbour in PruneOrtogonalNeighbors(node))
            if (Jump(neighbour, node, end) is { } point)
                yield return point;
    }

    /// <summary>
    /// Returns the neighbours to search next: first the one straight ahead, then those at the sides. The cell behind is
    /// left out, because a path that goes back is never the shortest.
    /// </summary>
    IEnumerable<PathNode> PruneOrtogonalNeighbors(PathNode node)
    {
        var x = node.X;
        var y = node.Y;
        PathNode?[] sides;
        if (m_CameFrom[x, y] is not { } from)
            sides = [Walkable(x - 1, y), Walkable(x, y + 1), Walkable(x + 1, y), Walkable(x, y - 1)];
        else if (from.X == x)
            sides = [Walkable(x, y + Math.Sign(y - from.Y)), Walkable(x + 1, y), Walkable(x - 1, y)];
        else
            sides = [Walkable(x + Math.Sign(x - from.X), y), Walkable(x, y + 1), Walkable(x, y - 1)];
        return sides.OfType<PathNode>();
    }

    /// <summary>
    /// Moves in a straight line until it reaches a jump point or the end of the path. Returns null if it reaches a wall
    /// first.
    /// </summary>
    PathNode? Jump(PathNode? node, PathNode parent, PathNode end)
    {
        if (node is null)
            return null;
        var dx = Math.Sign(node.X - parent.X);
        var dy = Math.Sign(node.Y - parent.Y);
        for (; node is not null && node != end; node = Walkable(node.X + dx, node.Y + dy))
            if (IsJumpPoint(node, dx, dy, end))
                return node;
        return node;
    }

    bool IsJumpPoint(PathNode node, int dx, int dy, PathNode end)
    {
        var x = node.X;
        var y = node.Y;
        if (dx != 0)
            return OpensUp(x, y + 1, x - dx, y + 1) || OpensUp(x, y - 1, x - dx, y - 1);
        return OpensUp(x + 1, y, x + 1, y - dy)
            || OpensUp(x - 1, y, x - 1, y - dy)
            || Jump(Walkable(x + 1, y), node, end) is not null
            || Jump(Walkable(x - 1, y), node, end) is not null;
    }

    /// <summary>
    /// Returns true if a wall beside the path ends here: the cell at (x, y) is free, and the one before it is blocked.
    /// </summary>
    bool OpensUp(int x, int y, int beforeX, int beforeY) =>
        Walkable(x, y) is not null && Walkable(beforeX, beforeY) is null;

    /// <summary>Returns the node of a cell. Null if the cell is blocked or outside the grid.</summary>
    PathNode? Walkable(int x, int y) =>
        x >= 0 && x < Width && y >= 0 && y < Height && m_SearchSpace[x, y] is var node && node.IsWalkable()
            ? node
            : null;
}
