namespace Kettlorum.Engine;

/// <summary>A part of which a scene holds one: found on first use, forgotten when its scene goes.</summary>
public abstract class OnePerScene<T> : Component where T : OnePerScene<T>
{
    static T? found;

    public static T instance => Current ?? throw new InvalidOperationException($"No loaded scene has a {typeof(T).Name}.");

    /// <summary>Null where no loaded scene has one.</summary>
    public static T? Current
    {
        get
        {
            if (found is null or { IsGone: true }) found = Scenes.Find<T>();
            return found;
        }
    }
}
