namespace Kettlorum.Engine;

static class Geometry
{
    /// <summary>
    /// Returns true if a point lies inside a polygon. That's the case if a ray from the point crosses the polygon's
    /// outline an odd number of times.
    /// </summary>
    internal static bool IsInside(ReadOnlySpan<Vector2> outline, Vector2 point)
    {
        var inside = false;
        var b = outline[^1];
        foreach (var a in outline)
        {
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (point.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X))
                inside = !inside;
            b = a;
        }
        return inside;
    }

    /// <summary>The square of the distance from a point to the line segment between two others.</summary>
    internal static float DistanceSquared(Vector2 point, Vector2 a, Vector2 b)
    {
        var side = b - a;
        var fraction = side == default ? 0 : Math.Clamp(Vector2.Dot(point - a, side) / side.LengthSquared(), 0, 1);
        return Vector2.DistanceSquared(point, a + side * fraction);
    }

    /// <summary>
    /// Returns where a moving point first comes within <paramref name="margin"/> of the line segment from <paramref
    /// name="a"/> to <paramref name="b"/>, as a fraction of the point's path. Null if it never does.
    /// </summary>
    internal static float? Enters(Vector2 from, Vector2 direction, Vector2 a, Vector2 b, float margin)
    {
        var first = Earlier(EntersCircle(from, direction, a, margin), EntersCircle(from, direction, b, margin));
        if (a == b)
            return first;
        var side = b - a;
        var offset = new Vector2(-side.Y, side.X) * (margin / side.Length());
        return Earlier(
            first,
            Earlier(Crosses(from, direction, a + offset, side), Crosses(from, direction, a - offset, side))
        );
    }

    static float? Earlier(float? a, float? b) => a is null || b < a ? b : a;

    static float? EntersCircle(Vector2 from, Vector2 direction, Vector2 centre, float radius)
    {
        var start = from - centre;
        float a = direction.LengthSquared(),
            b = Vector2.Dot(start, direction),
            c = start.LengthSquared() - radius * radius;
        var root = b * b - a * c;
        if (a == 0 || root < 0)
            return null;
        var fraction = (-b - MathF.Sqrt(root)) / a;
        return fraction is >= 0 and <= 1 ? fraction : null;
    }

    static float? Crosses(Vector2 from, Vector2 direction, Vector2 start, Vector2 side)
    {
        var determinant = Cross(direction, side);
        if (determinant == 0)
            return null;
        var fraction = Cross(start - from, side) / determinant;
        return fraction is >= 0 and <= 1 && Cross(start - from, direction) / determinant is >= 0 and <= 1
            ? fraction
            : null;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
