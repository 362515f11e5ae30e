namespace Kettlorum.Engine;

/// <summary>A component that exists at most once in the loaded scenes. It's looked up on first use.</summary>
public abstract class OnePerScene<T> : Component
    where T : OnePerScene<T>
{
    public static T instance => InScene<T>.Needed;

    /// <inheritdoc cref="InScene{T}.One"/>
    public static T? Current => InScene<T>.One;
}

/// <summary>
/// Finds a component that exists at most once in the loaded scenes. For types that can't derive from <see
/// cref="OnePerScene{T}"/>.
/// </summary>
public static class InScene<T>
    where T : Component
{
    static T? found;

    /// <summary>The value of <see cref="Lifecycle.Additions"/> when the last search found nothing.</summary>
    static long additionsAtLastSearch = -1;

    public static T Needed => One ?? throw new InvalidOperationException($"No loaded scene has a {typeof(T).Name}.");

    /// <summary>The component, or null if no loaded scene has one.</summary>
    public static T? One
    {
        get
        {
            if (found is { IsDestroyed: false })
                return found;
            // Skips the search if nothing was added since the last one, because this is called in every frame, even in
            // scenes that never have such a component.
            if (additionsAtLastSearch == Lifecycle.Additions)
                return null;
            found = Scenes.Find<T>();
            if (found is null)
                additionsAtLastSearch = Lifecycle.Additions;
            return found;
        }
    }
}
