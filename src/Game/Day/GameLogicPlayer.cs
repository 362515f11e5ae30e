namespace Kettlorum.Game;

/// <summary>What one player earns in a day. So far nothing.</summary>
public partial class GameLogicPlayer : Component
{
    /// <param name="forfeit">The player has given up.</param>
    public void GameClose(bool forfeit) { }
}
