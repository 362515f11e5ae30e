namespace Kettlorum.Game.World;

/// <summary>Can be used by drawing the pointer across it, one after the other in a single stroke.</summary>
public interface ISwipeable
{
    void OnSwipe();

    /// <summary>False: the stroke goes on to what is behind.</summary>
    bool IsSwipeable => true;
}
