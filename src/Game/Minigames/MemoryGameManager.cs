namespace Kettlorum.Game;

/// <summary>What was played and won with the cards in pairs. So far nobody keeps it.</summary>
public sealed class MemoryGameManager : OnePerGame<MemoryGameManager>
{
    /// <summary>Games that were begun in this season.</summary>
    public int game_count { get; private set; }
}
