namespace Kettlorum.Game.Interface;

/// <summary>Who has seen enough of a reward presses anywhere, and all that is still on its way is there.</summary>
sealed class Impatience : Component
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

/// <summary>A star that drops into its place, each in its turn.</summary>
sealed class WonStar(int turn) : Component
{
    protected override void Started() => Object.DropIn(turn);
}
