namespace Kettlorum.Game.Core;

/// <summary>
/// Reads elements of lists without ever throwing an exception, and searches through the parents of an object.
/// </summary>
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

    /// <summary>
    /// Returns the element at an index, or the nearest one if there are fewer. If a machine has 5 pictures, level 9
    /// looks like level 5.
    /// </summary>
    public static T? GetAtIndexOrLastAvailable<T>(T[]? array, int i, T? defaultValue = default) =>
        array is null or [] ? defaultValue : array[Math.Clamp(i, 0, array.Length - 1)];

    public static T SetAlpha<T>(T g, float newAlpha)
        where T : Drawn
    {
        g.Tint = g.Tint with { A = newAlpha };
        return g;
    }

    /// <summary>
    /// Finds the nearest component of a type, on the object itself or on one of its next <paramref name="max_parents"/>
    /// parents.
    /// </summary>
    public static T? GetComponentInParent<T>(SceneObject transform, int max_parents)
        where T : class
    {
        foreach (var at in SelfAndParents(transform, max_parents))
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Finds all components of a type on the object and its next <paramref name="max_parents"/> parents, with the
    /// nearest one first.
    /// </summary>
    public static List<T> GetComponentsInParent<T>(SceneObject transform, int max_parents, bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var at in SelfAndParents(transform, max_parents))
        foreach (var component in at.Components)
            if (component is T match && (includeInactive || component.IsOn && at.ActiveInTree))
                found.Add(match);
        return found;
    }

    /// <summary>
    /// Returns the names of all parents and of the object itself, starting with the root: "kitchen>stove>pan".
    /// </summary>
    public static string FullObjectPath(SceneObject target) =>
        target.Parent is null ? target.Name : $"{FullObjectPath(target.Parent)}>{target.Name}";

    static IEnumerable<SceneObject> SelfAndParents(SceneObject from, int max_parents)
    {
        for (var at = from; at is not null && max_parents >= 0; at = at.Parent, max_parents--)
            yield return at;
    }
}
