namespace Kettlorum.Game.Maps;

/// <summary>Things that belong to one of the maps: they are there only while the player looks at it.</summary>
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

/// <summary>All that is below it.</summary>
public sealed class ObjectWorldActivator : OnOneMap
{
    private protected override IEnumerable<SceneObject> Things => Object.Children;
}

/// <summary>What it is told, wherever that is.</summary>
public sealed class ObjectWorldActivatorMulti : OnOneMap
{
    public List<SceneObject> obj = [];

    private protected override IEnumerable<SceneObject> Things => obj;
}
