namespace Kettlorum.Game.Stages;

/// <summary>Tells the platform's games service of awards and best days, and opens its lists. Who is not signed in there is not spoken of.</summary>
public sealed class GameCenterManager : OnePerGame<GameCenterManager>
{
    readonly Dictionary<string, int> dict_leaderboards = [];

    /// <summary>One for each cafe.</summary>
    public List<LeaderboardDTO> leaderboards =
    [
        .. Enum.GetNames<StageId>()
            .Where(static name => name != nameof(StageId.None))
            .Select(static name => new LeaderboardDTO(name, name, name)),
    ];

    /// <param name="leaderboard_id">The cafe.</param>
    /// <param name="android_id">As the platform's service calls it; the one on this machine uses our names.</param>
    /// <param name="ios_id">On another platform.</param>
    public sealed record LeaderboardDTO(string leaderboard_id, string android_id, string ios_id);

    static IGamesService Service => OutsideWorld.Now.Games;

    public static bool IsInitialized => Service.Player is not null;

    protected override void FirstCreated()
    {
        foreach (var (place, board) in leaderboards.Index())
            dict_leaderboards.Add(board.leaderboard_id, place);
    }

    /// <param name="progress">In percent.</param>
    public void GC_ReportAward(string id, string award_android_id, string award_ios_id, float progress, bool track)
    {
        if (IsInitialized)
            Service.ReportAward(award_android_id, progress);
    }

    /// <param name="score">The day's money.</param>
    /// <param name="level">The day.</param>
    /// <param name="leaderboard_id">The cafe.</param>
    public void GC_ReportHighScore(long score, int level, string leaderboard_id)
    {
        if (IsInitialized)
            Service.ReportScore(GetLid(leaderboard_id), score);
    }

    /// <summary>Awards go out as they come: there is nothing left to send.</summary>
    public void GC_FlushAwards() { }

    public void GC_ShowLeaderboard(string leaderboard_id)
    {
        if (IsInitialized)
            Service.ShowLeaderboard(GetLid(leaderboard_id));
    }

    public void GC_ShowAwards()
    {
        if (IsInitialized)
            Service.ShowAwards();
    }

    /// <summary>Empty for a cafe that has none.</summary>
    public string GetLid(string leaderboard_id) => GetLeaderboard(leaderboard_id)?.android_id ?? "";

    public LeaderboardDTO? GetLeaderboard(string leaderboard_id) =>
        dict_leaderboards.TryGetValue(leaderboard_id, out var place) ? leaderboards[place] : null;
}
