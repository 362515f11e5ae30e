namespace Kettlorum.Game.Minigames;

/// <summary>The player's hand in the coffee game: a finger, a mouse or the keys. It rests while the game does.</summary>
static class CoffeeHand
{
    static bool IsPlaying => GenericLogic.Current is { IsRunning: true };

    /// <summary>Lifted in this frame: a chip drops, and platforms change places.</summary>
    internal static bool IsLifted =>
        IsPlaying
        && (
            Pointer.WasReleased && !Pointer.IsOverInterface
            || Keys.WasPressed(Key.Space)
            || Keys.WasPressed(Key.Enter)
            || Keys.WasPressed(Key.Down)
        );

    /// <summary>How far the board is tilted: 1 to the right, -1 to the left.</summary>
    internal static float Tilt => !IsPlaying ? 0 : (Keys.IsHeld(Key.Right) ? 1 : 0) - (Keys.IsHeld(Key.Left) ? 1 : 0);
}
