namespace Kettlorum.Game;

/// <summary>The seats of a level. So far it only knows who sits there.</summary>
public sealed partial class PlayerManager : OnePerScene<PlayerManager>
{
    /// <summary>Null while the seat is empty.</summary>
    public OmniPlayer? omni_player1, omni_player2;

    /// <summary>The cook of each seat.</summary>
    public Player? player1, player2;

    /// <summary>Nothing on the floor has taken this frame's tap.</summary>
    public bool canTouchThis = true;
}
