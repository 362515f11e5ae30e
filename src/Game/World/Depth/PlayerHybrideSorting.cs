namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// Sorts a cook. If there are other objects on the floor, this uses lines, otherwise only the position.
/// </summary>
public sealed class PlayerHybrideSorting : IsoObjectSorting
{
    protected override void Started()
    {
        base.Started();
        if (IsoWorldSorting.instance.Others > 1)
            Object.Need<ObjectDepthGroup>().IsOn = false;
        else
            DestroySortingObject();
    }
}
