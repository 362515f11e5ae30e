namespace Kettlorum.Game.Maps;

/// <summary>The base class of components that only show some objects while the player is on a certain map.</summary>
public abstract class OnOneMap : Component
{
    public required int WorldIndex;

    protected override void Enabled()
    {
        WorldScrollRect.instance.onSwitchWorld += Look;
        Look();
    }

    protected override void Disabled()
    {
        if (WorldScrollRect.Current is { } worlds)
            worlds.onSwitchWorld -= Look;
    }

    private protected abstract IEnumerable<SceneObject> Things { get; }

    void Look()
    {
        foreach (var thing in Things)
            thing.Active = WorldScrollRect.instance.Current_World == WorldIndex;
    }
}

/// <summary>Only shows the children of its object while the player is on a certain map.</summary>
public sealed class ObjectWorldActivator : OnOneMap
{
    private protected override IEnumerable<SceneObject> Things => Object.Children;
}

/// <summary>
/// Only shows the given objects while the player is on a certain map, wherever they are in the object tree.
/// </summary>
public sealed class ObjectWorldActivatorMulti : OnOneMap
{
    public List<SceneObject> obj = [];

    private protected override IEnumerable<SceneObject> Things => obj;
}
