namespace Kettlorum.Engine;

/// <summary>
/// A filter for queries. By default, it accepts all colliders. It can require a tag, or certain collision layers (see
/// <see cref="Collider.Plane"/>), given as a bit mask with bit 0 for plane 0.
/// </summary>
public readonly record struct ColliderFilter(string? Tag = null, uint Planes = 0)
{
    internal bool Fits(Collider collider) =>
        collider.IsAwake
        && (Planes == 0 || (Planes >> collider.Plane & 1) == 1)
        && (Tag is null || collider.Object.Tag == Tag);
}

/// <summary>
/// Finds colliders by their position on the screen. Each query fills a list that the caller can reuse, so that queries
/// in every frame don't allocate memory.
/// </summary>
public static class Physics
{
    /// <summary>All enabled colliders.</summary>
    internal static readonly List<Collider> Colliders = [];

    static readonly Dictionary<Collider, float> distances = [];

    /// <summary>Finds all colliders at a point, the topmost first.</summary>
    public static void FindAt(Vector2 point, List<Collider> found, ColliderFilter filter = default)
    {
        found.Clear();
        foreach (var collider in Colliders)
            if (filter.Fits(collider) && collider.Covers(point))
                found.Add(collider);
        TopmostFirst(found);
    }

    /// <summary>Finds all colliders that overlap a rectangle, the topmost first.</summary>
    public static void FindInRectangle(Vector2 low, Vector2 high, List<Collider> found, ColliderFilter filter = default)
    {
        found.Clear();
        foreach (var collider in Colliders)
            if (filter.Fits(collider) && collider.OverlapsRectangle(low, high))
                found.Add(collider);
        TopmostFirst(found);
    }

    /// <summary>
    /// Finds all colliders on a straight line, the nearest first. Of those at the same distance, the topmost comes
    /// first.
    /// </summary>
    public static void FindOnLine(Vector2 from, Vector2 to, List<Collider> found, ColliderFilter filter = default)
    {
        found.Clear();
        distances.Clear();
        foreach (var collider in Colliders)
            if (filter.Fits(collider) && collider.IntersectLine(from, to) is { } distance)
            {
                found.Add(collider);
                distances[collider] = distance;
            }
        TopmostFirst(found);
        for (var i = 1; i < found.Count; i++)
        for (var at = i; at > 0 && distances[found[at]] < distances[found[at - 1]]; at--)
            (found[at], found[at - 1]) = (found[at - 1], found[at]);
    }

    static void TopmostFirst(List<Collider> found)
    {
        if (found.Count < 2)
            return;
        var stack = DrawOrder.Flatten();
        var sorted = 0;
        for (var i = stack.Count - 1; i >= 0 && sorted < found.Count; i--)
        {
            if (stack[i].Part is not Collider collider)
                continue;
            var at = found.IndexOf(collider, sorted);
            if (at < 0)
                continue;
            (found[at], found[sorted]) = (found[sorted], found[at]);
            sorted++;
        }
    }

    internal static void Step() => Simulation.Step();

    internal static void Reset()
    {
        Colliders.Clear();
        distances.Clear();
        Simulation.Reset();
    }
}
