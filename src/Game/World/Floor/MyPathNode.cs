using Kettlorum.Game.GridSearch;

namespace Kettlorum.Game.World;

/// <summary>One cell of the floor.</summary>
public sealed class MyPathNode(int x, int y, Vector2 position) : IPathNode
{
    public int X => x;
    public int Y => y;

    /// <summary>The middle of the cell, on the map.</summary>
    public Vector2 Position => position;

    /// <summary>Something stands here.</summary>
    public bool IsWall { get; set; }

    public bool IsWalkable() => !IsWall;
}
