namespace Kettlorum.Game.IsoSorting;

/// <summary>A cook: sorted by lines on a floor where other things are, by position on one where nothing else is.</summary>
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
