namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// Sorts a cook in the same way as all other objects on the floor. If there are hardly any other objects, this
/// component removes itself. The cook is then sorted by position, which is simpler.
/// </summary>
public sealed class PlayerHybrideSorting : IsoObjectSorting
{
    protected override void Started()
    {
        base.Started();
        if (IsoWorldSorting.instance.Others > 1)
            Object.GetRequired<ObjectDepthGroup>().IsOn = false;
        else
            DestroySortingObject();
    }
}
