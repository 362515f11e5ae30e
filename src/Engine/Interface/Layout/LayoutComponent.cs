namespace Kettlorum.Engine;

/// <summary>
/// A component that moves objects to their places. It does so at the end of each frame in which anything relevant has
/// changed. In between, tweens can move the objects.
/// </summary>
public abstract class LayoutComponent : Component
{
    protected internal sealed override void Enabled() => Layouts.All.Add(this);

    protected internal sealed override void Disabled() => Layouts.All.Remove(this);

    /// <summary>
    /// Updates the layout immediately instead of at the end of the frame, even if this component is switched off.
    /// </summary>
    public void Rebuild()
    {
        MarkOutdated();
        UpdateLayout();
        Layouts.UpdateAll();
    }

    /// <summary>Makes the next <see cref="UpdateLayout"/> treat everything as changed.</summary>
    protected abstract void MarkOutdated();

    /// <summary>Moves the objects to their places. Returns false if nothing had changed.</summary>
    protected internal abstract bool UpdateLayout();
}

static class Layouts
{
    /// <summary>
    /// The maximum number of times that all layouts are updated in a frame. Usually, two rounds are enough: one that
    /// moves objects, and one that finds nothing left to do.
    /// </summary>
    const int MaxRounds = 10;

    /// <summary>
    /// All layout components that are switched on, in the order in which they were switched on. Parents usually come
    /// first, so that their sizes reach their children in one round.
    /// </summary>
    internal static readonly List<LayoutComponent> All = [];

    internal static void UpdateAll()
    {
        for (var round = 0; round < MaxRounds; round++)
        {
            var changed = false;
            foreach (var placer in All)
                changed |= Place(placer);
            if (!changed)
                return;
        }
        Log.WarnOnce("Some layouts keep changing each other, so objects may be in the wrong place.");
    }

    static bool Place(LayoutComponent placer)
    {
        try
        {
            return placer.UpdateLayout();
        }
        catch (Exception fault)
        {
            Log.Error(placer.ToString(), fault);
            return false;
        }
    }

    internal static void Reset() => All.Clear();
}
