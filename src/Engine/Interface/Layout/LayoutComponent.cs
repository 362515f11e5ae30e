namespace Kettlorum.Engine;

/// <summary>
/// A component that positions or resizes objects. It does so at the end of each frame in which something relevant has
/// changed. In all other frames, tweens can move the objects.
/// </summary>
public abstract class LayoutComponent : Component
{
    protected internal sealed override void Enabled() => Layouts.All.Add(this);

    protected internal sealed override void Disabled() => Layouts.All.Remove(this);

    /// <summary>
    /// Updates the layout immediately instead of at the end of the frame, even if this component is disabled.
    /// </summary>
    public void Rebuild()
    {
        MarkOutdated();
        UpdateLayout();
        Layouts.UpdateAll();
    }

    /// <summary>
    /// Called before a forced update, so that the next <see cref="UpdateLayout"/> treats everything as changed.
    /// </summary>
    protected abstract void MarkOutdated();

    /// <summary>Positions the objects. Returns false if nothing had to change.</summary>
    protected internal abstract bool UpdateLayout();
}

static class Layouts
{
    /// <summary>
    /// The maximum number of times that all layouts are updated in a frame. Usually, two rounds are enough: the first
    /// moves objects, and the second finds that nothing is left to do.
    /// </summary>
    const int MaxRounds = 10;

    /// <summary>
    /// All enabled layout components, in the order in which they were enabled. Parents usually come first, so that a
    /// change of their size reaches the children in the same round.
    /// </summary>
    internal static readonly List<LayoutComponent> All = [];

    internal static void UpdateAll()
    {
        for (var round = 0; round < MaxRounds; round++)
        {
            var changed = false;
            foreach (var layout in All)
                changed |= TryUpdate(layout);
            if (!changed)
                return;
        }
        Log.WarnOnce("Some layouts keep changing each other, so objects may be in the wrong place.");
    }

    static bool TryUpdate(LayoutComponent layout)
    {
        try
        {
            return layout.UpdateLayout();
        }
        catch (Exception exception)
        {
            Log.Error(layout.ToString(), exception);
            return false;
        }
    }

    internal static void Reset() => All.Clear();
}
