namespace Kettlorum.Game.World;

/// <summary>
/// Something that the player can use by swiping across it. A single swipe can use several such objects.
/// </summary>
public interface ISwipeable
{
    void OnSwipe();

    /// <summary>If false, swipes are passed on to whatever is behind.</summary>
    bool IsSwipeable => true;
}
