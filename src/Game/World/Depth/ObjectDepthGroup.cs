namespace Kettlorum.Game.World;

/// <summary>Sorts an object and all its children as one unit.</summary>
public sealed class ObjectDepthGroup : DepthByPosition
{
    protected override Layered sr => Object.GetRequired<SortGroup>();
}
