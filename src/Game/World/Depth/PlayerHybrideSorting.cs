namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// Sorts a cook by lines, like <see cref="IsoObjectSorting"/>, but only if other objects on the floor are sorted that
/// way. Otherwise the cook is sorted by position, which is simpler.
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
