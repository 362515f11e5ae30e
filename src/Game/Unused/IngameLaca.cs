namespace Kettlorum.Game.Unused;

/// <summary>Lies under the buttons of a level and stops taps and swipes from reaching what is behind it.</summary>
public sealed class IngameLaca : Component, InputRayCaster.IReceiver, ISwipeable
{
    public void OnMouseDown_IRC() { }

    public void OnSwipe() { }
}
