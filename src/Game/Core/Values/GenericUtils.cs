namespace Kettlorum.Game.Core;

/// <summary>Lists that never say no, and searches up the tree of objects.</summary>
public static class GenericUtils
{
    public static bool EqualsAny<T>(T A, params ReadOnlySpan<T> Bs)
    {
        foreach (var b in Bs)
            if (EqualityComparer<T>.Default.Equals(A, b))
                return true;
        return false;
    }

    public static T? First<T>(IEnumerable<T>? list) => list is null ? default : list.FirstOrDefault();

    public static T? Get<T>(T[]? array, int i, T? defaultValue = default) =>
        array is not null && i >= 0 && i < array.Length ? array[i] : defaultValue;

    /// <summary>Past either end, the end itself: level 9 of a machine with 5 pictures looks like level 5.</summary>
    public static T? GetAtIndexOrLastAvailable<T>(T[]? array, int i, T? defaultValue = default) =>
        array is null or [] ? defaultValue : array[Math.Clamp(i, 0, array.Length - 1)];

    public static T SetAlpha<T>(T g, float newAlpha)
        where T : Drawn
    {
        g.Tint = g.Tint with { A = newAlpha };
        return g;
    }

    /// <summary>The nearest such part, on the object itself or at most <paramref name="max_parents"/> above it.</summary>
    public static T? GetComponentInParent<T>(SceneObject transform, int max_parents)
        where T : class
    {
        foreach (var at in Upwards(transform, max_parents))
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All such parts, the nearest first.</summary>
    public static List<T> GetComponentsInParent<T>(SceneObject transform, int max_parents, bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var at in Upwards(transform, max_parents))
        foreach (var part in at.Components)
            if (part is T wanted && (includeInactive || part.IsOn && at.ActiveInTree))
                found.Add(wanted);
        return found;
    }

    /// <summary>Names from the root down: "kitchen>stove>pan".</summary>
    public static string FullObjectPath(SceneObject of) =>
        of.Parent is null ? of.Name : $"{FullObjectPath(of.Parent)}>{of.Name}";

    static IEnumerable<SceneObject> Upwards(SceneObject from, int max_parents)
    {
        for (var at = from; at is not null && max_parents >= 0; at = at.Parent, max_parents--)
            yield return at;
    }
}
