namespace Kettlorum.Game.Unused;

/// <summary>
/// Draws the smoke or steam of an object over everything on the floor, as soon as the object itself is visible.
/// </summary>
public sealed class ObjectSmokeOptimizer : Component
{
    public string layer = "ObjectIsoTop";
    public int order = 999;

    /// <summary>Raises an event when the object becomes visible. Null if it's visible from the start.</summary>
    ObjectEnter? enter;

    protected override void Created()
    {
        enter = Object.GetInParents<ObjectEnter>();
        if (enter is { is_show: true })
            DoIt();
        else
            enter?.onShowAssets += DoIt;
    }

    protected override void Started()
    {
        if (enter is null)
            DoIt();
    }

    protected override void Destroyed() => enter?.onShowAssets -= DoIt;

    /// <summary>Detaches the smoke from its object, so whatever happens to the object no longer affects it.</summary>
    public void DoIt()
    {
        Object.SetParent(null);
        Layered sorted = Get<Particles>() ?? (Layered)Object.Add(new SortGroup());
        sorted.Layer = layer;
        sorted.SortOrder = order;
    }
}
