namespace Kettlorum.Game;

/// <summary>How a duel ended. So far there are no duels.</summary>
public sealed class ScreenBattleModeResults : OnePerScene<ScreenBattleModeResults>
{
    public bool LocalIsWinner => false;
}
