namespace Kettlorum.Game.Interface;

/// <summary>
/// Lets the player skip the animations of a reward: after a press anywhere, all stars are in their places and all
/// totals at their final values.
/// </summary>
sealed class SkipRewardAnimations : Component
{
    protected override void Step()
    {
        if (!Pointer.WasPressed)
            return;
        foreach (var star in Object.All<WonStar>())
            Tweens.Kill(star.Object, complete: true);
        foreach (var total in Object.All<Counter>())
            Tweens.Kill(total, complete: true);
    }
}

/// <summary>
/// A star that drops into its place. Before it, <paramref name="turn"/> other stars drop into theirs.
/// </summary>
sealed class WonStar(int turn) : Component
{
    protected override void Started() => Object.DropIn(turn);
}
