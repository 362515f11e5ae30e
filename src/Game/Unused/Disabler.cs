namespace Kettlorum.Game.Unused;

/// <summary>Switches off or takes away things that a scene holds only for its builders, or only for later.</summary>
public sealed class Disabler : Component
{
    public enum When
    {
        Manual,
        OnAwake,
        OnStart,
    }

    public enum How
    {
        Disable,
        Destroy,
    }

    public When when;
    public How how;
    public IReadOnlyList<SceneObject> objects = [];
    public IReadOnlyList<Component> components = [];

    protected override void Created()
    {
        if (when == When.OnAwake)
            Activate();
    }

    protected override void Started()
    {
        if (when == When.OnStart)
            Activate();
    }

    public void Activate()
    {
        foreach (var thing in objects)
            if (how == How.Destroy)
                thing.Destroy();
            else
                thing.Active = false;
        foreach (var part in components)
            if (how == How.Destroy)
                part.Remove();
            else
                part.IsOn = false;
    }
}
