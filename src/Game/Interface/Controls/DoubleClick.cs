namespace Kettlorum.Game.Interface;

/// <summary>
/// Detects double clicks on buttons that cost money, so that a player who double-clicks them pays only once. Where a
/// second click would only undo the first, use <see cref="Pointer.IsDoubleClick"/> instead.
/// </summary>
sealed class DoubleClick
{
    double firstClick = double.NegativeInfinity;

    /// <summary>
    /// To be called when a new price appears where the player may still be clicking. A click right after that counts as
    /// the second click of a double click, so it buys nothing.
    /// </summary>
    internal void Begin() => firstClick = Time.RealNow;

    /// <summary>
    /// Returns true if this click is the second of a double click. Call this for every click, because it also stores
    /// the time of the first one.
    /// </summary>
    internal bool IsSecond()
    {
        if (Time.RealNow - firstClick < Pointer.DoubleClickSeconds)
            return true;
        firstClick = Time.RealNow;
        return false;
    }
}
