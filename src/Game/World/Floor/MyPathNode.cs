using Kettlorum.Game.GridSearch;

namespace Kettlorum.Game.World;

/// <summary>A cell of the floor.</summary>
public sealed class MyPathNode(int x, int y, Vector2 position) : IPathNode
{
    public int X => x;
    public int Y => y;

    /// <summary>The middle of the cell, in the coordinates of the map.</summary>
    public Vector2 Position => position;

    /// <summary>True if an object blocks this cell, so that nobody can walk there.</summary>
    public bool IsWall { get; set; }

    public bool IsWalkable() => !IsWall;
}
