namespace Kettlorum.Game.Interface;

/// <summary>
/// Stands on what comes unasked, and never again. Nobody strikes a key as fast as that: it was meant for what lay there before, and does not send this away.
/// </summary>
sealed class ComesOnce : Component
{
    double came;

    protected override void Created() => came = Time.RealNow;

    internal static bool IsUnread(SceneObject thing) =>
        thing.Above<ComesOnce>() is { } sheet && Time.RealNow - sheet.came < Pointer.ReadingSeconds;
}
