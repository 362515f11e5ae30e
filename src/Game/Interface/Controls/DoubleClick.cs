namespace Kettlorum.Game.Interface;

/// <summary>For buttons that cost money: a player who double-clicks them pays only once.</summary>
sealed class DoubleClick
{
    /// <summary>
    /// The longest time between two clicks that any operating system treats as a double click. No player reads the next
    /// price that quickly.
    /// </summary>
    internal const float Seconds = .5f;

    double first = double.NegativeInfinity;

    /// <summary>
    /// To be called when a price appears while the player is busy clicking. A click right after that counts as the
    /// second of a double click, so it doesn't pay.
    /// </summary>
    internal void Begin() => first = Time.RealNow;

    /// <summary>Returns true if this click is the second of a double click. Must be called for every click.</summary>
    internal bool IsSecond()
    {
        if (Time.RealNow - first < Seconds)
            return true;
        first = Time.RealNow;
        return false;
    }
}
