namespace Kettlorum.Game.Minigames;

/// <summary>
/// The player's input in the coffee game, by touch, mouse or keyboard. Ignored while the game isn't running.
/// </summary>
static class CoffeeInput
{
    static bool IsPlaying => GenericLogic.Current is { IsRunning: true };

    /// <summary>
    /// True if the player has just released the pointer or pressed a key that drops chips. That drops the hanging chip,
    /// and swaps the platforms of an <see cref="Appear_platform"/>.
    /// </summary>
    internal static bool IsLifted =>
        IsPlaying
        && (
            Pointer.WasReleased && !Pointer.IsOverInterface
            || Keys.WasPressed(Key.Space)
            || Keys.WasPressed(Key.Enter)
            || Keys.WasPressed(Key.Down)
        );

    /// <summary>How the player tilts the board: 1 to the right, -1 to the left, 0 not at all.</summary>
    internal static float Tilt => !IsPlaying ? 0 : (Keys.IsHeld(Key.Right) ? 1 : 0) - (Keys.IsHeld(Key.Left) ? 1 : 0);
}
