namespace Kettlorum.Game.Interface;

/// <summary>
/// Marks something that opens by itself, and only once. For the first half second it ignores the keyboard: a key
/// pressed that quickly was meant for what was there before, and would close this before the player can read it.
/// </summary>
sealed class IgnoresEarlyKeys : Component
{
    double came;

    protected override void Created() => came = Time.RealNow;

    internal static bool IsUnread(SceneObject thing) =>
        thing.GetInParents<IgnoresEarlyKeys>() is { } sheet && Time.RealNow - sheet.came < Pointer.ReadingSeconds;
}
