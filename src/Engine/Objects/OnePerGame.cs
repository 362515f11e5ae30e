namespace Kettlorum.Engine;

/// <summary>
/// A component that exists only once in the whole game. The first instance outlives its scene. Each later instance
/// destroys its own object.
/// </summary>
public abstract class OnePerGame<T> : Component
    where T : OnePerGame<T>
{
    static T? current;

    /// <summary>
    /// The only instance. If it doesn't exist yet, throws an exception, which means that something starts in the wrong
    /// order. Don't rename this property: its name has to stay in lower case.
    /// </summary>
    public static T instance =>
        current
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name} yet. The first scene has to create it.");

    /// <summary>
    /// For components that aren't part of any scene: returns the only instance, and creates it on first use.
    /// </summary>
    protected static T OneOrNew(Func<T> make) =>
        Exists ? instance : SceneObject.Build<T>(typeof(T).Name, root => root.Add(make()));

    public static bool Exists => current is { IsDestroyed: false };

    protected internal sealed override void Created()
    {
        if (Exists)
        {
            Object.Destroy();
            return;
        }
        current = (T)this;
        Object.OutliveScenes();
        InstanceCreated();
    }

    protected internal sealed override void Destroyed()
    {
        if (current != this)
            return;
        InstanceDestroyed();
        current = null;
    }

    /// <summary>Replaces <see cref="Component.Created"/>. Called only on the instance that stays.</summary>
    protected virtual void InstanceCreated() { }

    /// <summary>Replaces <see cref="Component.Destroyed"/>. Called only on the instance that stayed.</summary>
    protected virtual void InstanceDestroyed() { }
}
