namespace Kettlorum.Game.Machines;

/// <summary>Converts cells to units. All positions are relative to the middle of an object's first cell.</summary>
static class FloorShapes
{
    static readonly Vector2 alongX = new(GameConfig.TILE_SIZE.X / 2, -GameConfig.TILE_SIZE.Y / 2);
    static readonly Vector2 alongY = new(GameConfig.TILE_SIZE.X / 2, GameConfig.TILE_SIZE.Y / 2);

    /// <summary>
    /// Converts a point on the grid to units. (0, 0) is the left corner of the first cell. Fractions stand for points
    /// within a cell.
    /// </summary>
    internal static Vector2 Point(float x, float y) => alongX * (x - .5f) + alongY * (y - .5f);

    /// <summary>Returns the far corner of an object. All pictures of furniture have their origin there.</summary>
    internal static Vector2 FarCorner(Vector2 cells) => Point(0, cells.Y);

    /// <summary>Creates a collider that covers exactly what is visible of an object.</summary>
    /// <param name="high">
    /// The height of the object, in units. Its effects, and the number that shows when the cook will visit it, appear
    /// at half this height.
    /// </param>
    internal static Silhouette CreateSilhouette(Vector2 cells, float high) =>
        new() { Offset = (Point(cells.X, 0) + FarCorner(cells) + Up(high)) / 2 };

    static Vector2 Up(float high) => new(0, high);
}
