namespace Kettlorum.Game.Machines;

/// <summary>Where things lie on the screen that stand on cells. All is seen from the middle of a thing's first cell, which is its place.</summary>
static class FloorShapes
{
    static readonly Vector2 alongX = new(GameConfig.TILE_SIZE.X / 2, -GameConfig.TILE_SIZE.Y / 2);
    static readonly Vector2 alongY = new(GameConfig.TILE_SIZE.X / 2, GameConfig.TILE_SIZE.Y / 2);

    /// <summary>A point between the cells: (0, 0) is the left corner of the first one.</summary>
    internal static Vector2 Point(float x, float y) => alongX * (x - .5f) + alongY * (y - .5f);

    /// <summary>The corner furthest away, which furniture is drawn from.</summary>
    internal static Vector2 FarCorner(Vector2 cells) => Point(0, cells.Y);

    /// <summary>Whoever taps what is seen of a thing on these cells taps the thing.</summary>
    /// <param name="high">Its middle, where numbers and effects go, is half as high as this over the middle of its cells.</param>
    internal static Silhouette Seen(Vector2 cells, float high) =>
        new() { Offset = (Point(cells.X, 0) + FarCorner(cells) + Up(high)) / 2 };

    static Vector2 Up(float high) => new(0, high);
}
