namespace Kettlorum.Game.Unused;

/// <summary>Smoke or steam of something: lies over all that stands on the floor, as soon as the thing itself is seen.</summary>
public sealed class ObjectSmokeOptimizer : Component
{
    public string layer = "ObjectIsoTop";
    public int order = 999;

    /// <summary>Null for what is there from the start.</summary>
    ObjectEnter? enter;

    protected override void Created()
    {
        enter = Object.Above<ObjectEnter>();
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

    /// <summary>From now on it goes its own way, whatever happens to the thing.</summary>
    public void DoIt()
    {
        Object.SetParent(null);
        Layered sorted = Get<Particles>() ?? (Layered)Object.Add(new SortGroup());
        sorted.Layer = layer;
        sorted.SortOrder = order;
    }
}
