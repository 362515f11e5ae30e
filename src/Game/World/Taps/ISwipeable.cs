namespace Kettlorum.Game.World;

/// <summary>Something that can be used by swiping across it. One swipe can use several of these.</summary>
public interface ISwipeable
{
    void OnSwipe();

    /// <summary>If false, a swipe is passed on to what's behind.</summary>
    bool IsSwipeable => true;
}
