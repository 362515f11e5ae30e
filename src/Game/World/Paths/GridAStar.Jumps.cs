namespace Kettlorum.Game.GridSearch;

/// <summary>
/// Where a way may turn: beside the end of a wall, on the way up or down also wherever a look to the sides finds such a place.
/// </summary>
public abstract partial class GridAStar<TPathNode, TUserContext>
{
    IEnumerable<PathNode> GetSuccessor(PathNode node, PathNode end)
    {
        foreach (var neighbour in PruneOrtogonalNeighbors(node))
            if (Jump(neighbour, node, end) is { } point)
                yield return point;
    }

    /// <summary>Straight on first, then to the sides: going back is never shorter.</summary>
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

    /// <summary>Goes straight on until a place where the way may turn, or the end; null at a wall.</summary>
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

    /// <summary>A side is free that was walled one step before.</summary>
    bool OpensUp(int x, int y, int beforeX, int beforeY) =>
        Walkable(x, y) is not null && Walkable(beforeX, beforeY) is null;

    /// <summary>Null for a wall and beyond the grid.</summary>
    PathNode? Walkable(int x, int y) =>
        x >= 0 && x < Width && y >= 0 && y < Height && m_SearchSpace[x, y] is var node && node.IsWalkable()
            ? node
            : null;
}
