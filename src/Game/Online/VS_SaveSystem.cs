namespace Kettlorum.Game;

/// <summary>Duels, as our server knows them. So far there are none.</summary>
public sealed class VS_SaveSystem : OnePerGame<VS_SaveSystem>
{
    /// <summary>The player has given up the duel that ended last.</summary>
    public static bool MatchEndedBySurrender => false;
}
