namespace Kettlorum.Game.World;

/// <summary>Sorts an object and all below it as one.</summary>
public sealed class ObjectDepthGroup : DepthByPosition
{
    protected override Layered sr => Object.Need<SortGroup>();
}
