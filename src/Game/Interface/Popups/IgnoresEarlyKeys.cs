namespace Kettlorum.Game.Interface;

/// <summary>
/// Marks a popup that opens by itself, and only once, or buttons that appear by themselves. For the first half second,
/// they ignore the keyboard. A key pressed that quickly was meant for something else, and would close the popup before
/// the player can read it.
/// </summary>
sealed class IgnoresEarlyKeys : Component
{
    double openedAt;

    protected override void Created() => openedAt = Time.RealNow;

    internal static bool IsUnread(SceneObject target) =>
        target.GetInParents<IgnoresEarlyKeys>() is { } popup && Time.RealNow - popup.openedAt < Pointer.ReadingSeconds;
}
