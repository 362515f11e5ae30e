using Kettlorum.Game.GridSearch;

namespace Kettlorum.Game.World;

/// <summary>A cell of the floor.</summary>
public sealed class MyPathNode(int x, int y, Vector2 position) : IPathNode
{
    public int X => x;
    public int Y => y;

    /// <summary>The middle of the cell, in the map's coordinates.</summary>
    public Vector2 Position => position;

    /// <summary>True if something on the cell blocks it.</summary>
    public bool IsWall { get; set; }

    public bool IsWalkable() => !IsWall;
}
