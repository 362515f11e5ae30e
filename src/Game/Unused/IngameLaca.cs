namespace Kettlorum.Game.Unused;

/// <summary>Lies under the buttons of a level, so that a tap on them goes no further.</summary>
public sealed class IngameLaca : Component, InputRayCaster.IReceiver, ISwipeable
{
    public void OnMouseDown_IRC() { }

    public void OnSwipe() { }
}
