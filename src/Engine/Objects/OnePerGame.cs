namespace Kettlorum.Engine;

/// <summary>
/// A part of which there is one in the whole game: the first wins and outlives its scene, every later copy destroys its own object.
/// </summary>
public abstract class OnePerGame<T> : Component where T : OnePerGame<T>
{
    static T? instance;

    /// <summary>The one. Asking before it exists is a mistake in the order of starting.</summary>
    public static T Instance => instance ?? throw new InvalidOperationException($"There is no {typeof(T).Name} yet: the first scene must hold one.");

    public static bool Exists => instance is { IsGone: false };

    protected internal sealed override void Created()
    {
        if (Exists)
        {
            Object.Destroy();
            return;
        }
        instance = (T)this;
        Object.OutliveScenes();
        FirstCreated();
    }

    protected internal sealed override void Destroyed()
    {
        if (instance != this) return;
        Gone();
        instance = null;
    }

    /// <summary>Created, of the one that stays.</summary>
    protected virtual void FirstCreated() { }

    /// <summary>Destroyed, of the one that stayed.</summary>
    protected virtual void Gone() { }
}
