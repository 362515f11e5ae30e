namespace Kettlorum.Game;

/// <summary>The games within the game, of which one is open at a time. So far there is none.</summary>
public sealed class MiniGameManager : OnePerGame<MiniGameManager>
{
    /// <summary>Lets go what the last game has loaded. Answers once.</summary>
    public void UnloadAsset(Action? onUnload = null) => onUnload?.Invoke();

    /// <param name="checkEndGame">Not beyond its last day.</param>
    public bool IsMiniGameActive(bool checkEndGame) => false;

    public bool IsMiniGameActive(MiniGame id, bool checkEndGame) => false;

    /// <summary>The days of a game may begin when the player first hears of it.</summary>
    public void TryUnlockMiniGame() { }
}
