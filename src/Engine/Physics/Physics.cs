namespace Kettlorum.Engine;

/// <summary>Which colliders a query is about: all of them, unless it names a tag or some planes (bit 0 for plane 0).</summary>
public readonly record struct Sought(string? Tag = null, uint Planes = 0)
{
    internal bool Fits(Collider one) =>
        one.IsAwake && (Planes == 0 || (Planes >> one.Plane & 1) == 1) && (Tag is null || one.Object.Tag == Tag);
}

/// <summary>
/// Finds what lies at a place. Queries fill a list that the caller keeps, so that asking each frame leaves no garbage.
/// </summary>
public static class Physics
{
    /// <summary>Those that are switched on.</summary>
    internal static readonly List<Collider> Colliders = [];

    static readonly Dictionary<Collider, float> distances = [];

    /// <summary>All colliders at a point, the topmost first.</summary>
    public static void At(Vector2 point, List<Collider> found, Sought sought = default)
    {
        found.Clear();
        foreach (var one in Colliders)
            if (sought.Fits(one) && one.Covers(point))
                found.Add(one);
        TopmostFirst(found);
    }

    /// <summary>All colliders that reach into an upright rectangle, the topmost first.</summary>
    public static void In(Vector2 low, Vector2 high, List<Collider> found, Sought sought = default)
    {
        found.Clear();
        foreach (var one in Colliders)
            if (sought.Fits(one) && one.Touches(low, high))
                found.Add(one);
        TopmostFirst(found);
    }

    /// <summary>All colliders on a straight way, the nearest first; of those equally near, the topmost.</summary>
    public static void Between(Vector2 from, Vector2 to, List<Collider> found, Sought sought = default)
    {
        found.Clear();
        distances.Clear();
        foreach (var one in Colliders)
            if (sought.Fits(one) && one.EnteredBy(from, to) is { } share)
            {
                found.Add(one);
                distances[one] = share;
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
        var stack = Stack.Flatten();
        var sorted = 0;
        for (var i = stack.Count - 1; i >= 0 && sorted < found.Count; i--)
        {
            if (stack[i].Part is not Collider one)
                continue;
            var at = found.IndexOf(one, sorted);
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
