namespace Kettlorum.Game.Unused;

/// <summary>
/// Disables or destroys objects and components that a scene contains only as an aid for its designers, or that are only
/// needed later.
/// </summary>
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
