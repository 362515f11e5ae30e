namespace Kettlorum.Game;

/// <summary>The games service's lists of the best. So far there are none.</summary>
public sealed class GameCenterManager : OnePerGame<GameCenterManager>
{
    /// <param name="score">The day's money.</param>
    /// <param name="level">The day.</param>
    /// <param name="leaderboard_id">One for each cafe.</param>
    public void GC_ReportHighScore(long score, int level, string leaderboard_id) { }

    /// <summary>Achievements that were reached in the day go out now.</summary>
    public void GC_FlushAwards() { }
}
