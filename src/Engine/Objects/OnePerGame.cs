namespace Kettlorum.Engine;

/// <summary>
/// A part of which there is one in the whole game: the first wins and outlives its scene, every later copy destroys its own object.
/// </summary>
public abstract class OnePerGame<T> : Component
    where T : OnePerGame<T>
{
    static T? one;

    /// <summary>The one, by the name that the game has always used. Asking before it exists is a mistake in the order of starting.</summary>
    public static T instance =>
        one ?? throw new InvalidOperationException($"There is no {typeof(T).Name} yet: the first scene must hold one.");

    /// <summary>For those that no scene holds: the one, made on first use.</summary>
    protected static T OneOrNew(Func<T> make) =>
        Exists ? instance : SceneObject.Build<T>(typeof(T).Name, root => root.Add(make()));

    public static bool Exists => one is { IsGone: false };

    protected internal sealed override void Created()
    {
        if (Exists)
        {
            Object.Destroy();
            return;
        }
        one = (T)this;
        Object.OutliveScenes();
        FirstCreated();
    }

    protected internal sealed override void Destroyed()
    {
        if (one != this)
            return;
        Gone();
        one = null;
    }

    /// <summary>Created, of the one that stays.</summary>
    protected virtual void FirstCreated() { }

    /// <summary>Destroyed, of the one that stayed.</summary>
    protected virtual void Gone() { }
}
