namespace Kettlorum.Game.Maps;

/// <summary>The base class of components that only show some objects while the player is on a certain map.</summary>
public abstract class OnOneMap : Component
{
    public required int WorldIndex;

    protected override void Enabled()
    {
        WorldScrollRect.instance.onSwitchWorld += UpdateVisibility;
        UpdateVisibility();
    }

    protected override void Disabled()
    {
        if (WorldScrollRect.Current is { } worlds)
            worlds.onSwitchWorld -= UpdateVisibility;
    }

    private protected abstract IEnumerable<SceneObject> Objects { get; }

    void UpdateVisibility()
    {
        foreach (var item in Objects)
            item.Active = WorldScrollRect.instance.Current_World == WorldIndex;
    }
}

/// <summary>Only shows the children of its object while the player is on a certain map.</summary>
public sealed class ObjectWorldActivator : OnOneMap
{
    private protected override IEnumerable<SceneObject> Objects => Object.Children;
}

/// <summary>
/// Only shows the given objects while the player is on a certain map, wherever they are in the object tree.
/// </summary>
public sealed class ObjectWorldActivatorMulti : OnOneMap
{
    public List<SceneObject> obj = [];

    private protected override IEnumerable<SceneObject> Objects => obj;
}
