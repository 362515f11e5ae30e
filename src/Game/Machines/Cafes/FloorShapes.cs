namespace Kettlorum.Game.Machines;

/// <summary>
/// Converts cells to units. All positions are relative to the middle of an object's first cell, which is
/// the object's own position.
/// </summary>
static class FloorShapes
{
    static readonly Vector2 alongX = new(GameConfig.TILE_SIZE.X / 2, -GameConfig.TILE_SIZE.Y / 2);
    static readonly Vector2 alongY = new(GameConfig.TILE_SIZE.X / 2, GameConfig.TILE_SIZE.Y / 2);

    /// <summary>
    /// Converts a point on the grid to units. (0, 0) is the left corner of the first cell, and fractions are positions
    /// within a cell.
    /// </summary>
    internal static Vector2 Point(float x, float y) => alongX * (x - .5f) + alongY * (y - .5f);

    /// <summary>The corner at the back, which is the origin of all pictures of furniture.</summary>
    internal static Vector2 FarCorner(Vector2 cells) => Point(0, cells.Y);

    /// <summary>Creates a collider that covers exactly the visible part of an object.</summary>
    /// <param name="high">
    /// Height of the object. Numbers and effects appear at half this height, above the middle of its cells.
    /// </param>
    internal static Silhouette CreateSilhouette(Vector2 cells, float high) =>
        new() { Offset = (Point(cells.X, 0) + FarCorner(cells) + Up(high)) / 2 };

    static Vector2 Up(float high) => new(0, high);
}
