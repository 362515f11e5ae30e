namespace Kettlorum.Engine;

/// <summary>A part of which a scene holds one: found on first use, forgotten when its scene goes.</summary>
public abstract class OnePerScene<T> : Component
    where T : OnePerScene<T>
{
    public static T instance => InScene<T>.Needed;

    /// <inheritdoc cref="InScene{T}.One"/>
    public static T? Current => InScene<T>.One;
}

/// <summary>Finds the one part of its kind in the loaded scenes. For parts with another base than <see cref="OnePerScene{T}"/>.</summary>
public static class InScene<T>
    where T : Component
{
    static T? found;

    /// <summary>How many components there were when there was none of these.</summary>
    static long missingAmong = -1;

    public static T Needed => One ?? throw new InvalidOperationException($"No loaded scene has a {typeof(T).Name}.");

    /// <summary>Null where no loaded scene has one.</summary>
    public static T? One
    {
        get
        {
            if (found is { IsGone: false })
                return found;
            // Some scenes never have one, and are asked in every frame.
            if (missingAmong == Lifecycle.Additions)
                return null;
            found = Scenes.Find<T>();
            if (found is null)
                missingAmong = Lifecycle.Additions;
            return found;
        }
    }
}
