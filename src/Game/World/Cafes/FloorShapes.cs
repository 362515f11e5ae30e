namespace Kettlorum.Game;

/// <summary>Where things lie on the screen that stand on cells. All is seen from the middle of a thing's first cell, which is its place.</summary>
static class FloorShapes
{
    static readonly Vector2 alongX = new(GameConfig.TILE_SIZE.X / 2, -GameConfig.TILE_SIZE.Y / 2);
    static readonly Vector2 alongY = new(GameConfig.TILE_SIZE.X / 2, GameConfig.TILE_SIZE.Y / 2);

    /// <summary>A point between the cells: (0, 0) is the left corner of the first one.</summary>
    internal static Vector2 Point(float x, float y) => alongX * (x - .5f) + alongY * (y - .5f);

    /// <summary>The corner furthest away, which furniture is drawn from.</summary>
    internal static Vector2 FarCorner(Vector2 cells) => Point(0, cells.Y);

    /// <summary>All that a box on these cells covers.</summary>
    internal static PolygonCollider Box(Vector2 cells, float high)
    {
        var up = new Vector2(0, high);
        Vector2 left = Point(0, 0), near = Point(cells.X, 0), right = Point(cells.X, cells.Y), far = Point(0, cells.Y);
        var middle = (near + far + up) / 2;
        return new() { Offset = middle, Points = [near - middle, right - middle, right + up - middle, far + up - middle, left + up - middle, left - middle] };
    }
}
