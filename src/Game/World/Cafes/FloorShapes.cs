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
        // Its corners are round: what is seen beside the left one belongs to the neighbour.
        Vector2 left = Point(.15f, .15f), right = Point(cells.X, cells.Y);
        return Outline(Point(cells.X, 0), right, right + Up(high), FarCorner(cells) + Up(high), left + Up(high), left);
    }

    /// <summary>A smaller box on a table. Beside it, things behind can be seen and tapped.</summary>
    internal static PolygonCollider BoxOnTable(Vector2 cells, float high)
    {
        const float table = 35, margin = .4f;
        Vector2 left = Point(0, 0), right = Point(cells.X, cells.Y), far = Point(0, cells.Y);
        Vector2 boxLeft = Point(margin, margin), boxRight = Point(cells.X - margin, cells.Y - margin), boxFar = Point(margin, cells.Y - margin);
        return Outline(
            Point(cells.X, 0), right, right + Up(table), EdgeAt(boxRight.X, right, far) + Up(table), boxRight + Up(high), boxFar + Up(high), boxLeft + Up(high),
            EdgeAt(boxLeft.X, left, far) + Up(table), left + Up(table), left);
    }

    /// <summary>What rises from the middle of such a box: a lid, a sign, a kettle.</summary>
    internal static BoxCollider Crown(Vector2 cells, float high, float top) => new() { Offset = FarCorner(cells) + Up((high + top) / 2), Size = new(60, top - high) };

    /// <summary>Where an edge passes under a point.</summary>
    static Vector2 EdgeAt(float x, Vector2 from, Vector2 to) => Vector2.Lerp(from, to, (x - from.X) / (to.X - from.X));

    static Vector2 Up(float high) => new(0, high);

    /// <summary>Its offset is its middle, where numbers and effects go.</summary>
    static PolygonCollider Outline(params Vector2[] points)
    {
        var middle = (points.Aggregate(Vector2.Min) + points.Aggregate(Vector2.Max)) / 2;
        return new() { Offset = middle, Points = Array.ConvertAll(points, point => point - middle) };
    }
}
