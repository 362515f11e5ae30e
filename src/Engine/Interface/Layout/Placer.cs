namespace Kettlorum.Engine;

/// <summary>
/// A part that puts things in their places at the end of each frame in which something about them has changed. In between, tweens may
/// move them as they like.
/// </summary>
public abstract class Placer : Component
{
    protected internal sealed override void Enabled() => Layouts.All.Add(this);

    protected internal sealed override void Disabled() => Layouts.All.Remove(this);

    /// <summary>Puts everything in its place now, also when this is switched off, so that the caller's next line can rely on it.</summary>
    public void Rebuild()
    {
        Forget();
        Place();
        Layouts.Settle();
    }

    /// <summary>The next time, everything counts as changed.</summary>
    protected abstract void Forget();

    /// <summary>Returns whether anything had changed.</summary>
    protected internal abstract bool Place();
}

static class Layouts
{
    /// <summary>As a rule two rounds will do: one that moves things and one that finds them in their places.</summary>
    const int MostRounds = 10;

    /// <summary>Those that are switched on, in the order in which they were: mostly parents first, so that sizes are handed down in one round.</summary>
    internal static readonly List<Placer> All = [];

    internal static void Settle()
    {
        for (var round = 0; round < MostRounds; round++)
        {
            var changed = false;
            foreach (var placer in All)
                changed |= Place(placer);
            if (!changed)
                return;
        }
        Log.WarnOnce("Some layouts never come to rest: each changes what the other goes by.");
    }

    static bool Place(Placer placer)
    {
        try
        {
            return placer.Place();
        }
        catch (Exception fault)
        {
            Log.Error(placer.ToString(), fault);
            return false;
        }
    }

    internal static void Reset() => All.Clear();
}
