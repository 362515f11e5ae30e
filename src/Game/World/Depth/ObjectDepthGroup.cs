namespace Kettlorum.Game.World;

/// <summary>Sorts an object together with all its children.</summary>
public sealed class ObjectDepthGroup : DepthByPosition
{
    protected override Layered sr => Object.GetRequired<SortGroup>();
}
