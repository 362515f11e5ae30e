namespace Kettlorum.Game;

/// <summary>The seats of a level. So far it only knows who sits there.</summary>
public sealed class PlayerManager : OnePerScene<PlayerManager>
{
    /// <summary>Null while the seat is empty.</summary>
    public OmniPlayer? omni_player1, omni_player2;
}
