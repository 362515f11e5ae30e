namespace Kettlorum.Game.Stages;

/// <summary>
/// Reports awards and high scores to the platform's games service, and opens the service's own windows for them. Does
/// nothing if the player isn't signed in there.
/// </summary>
public sealed class GameCenterManager : OnePerGame<GameCenterManager>
{
    readonly Dictionary<string, int> dict_leaderboards = [];

    /// <summary>One leaderboard for each cafe.</summary>
    public List<LeaderboardDTO> leaderboards =
    [
        .. Enum.GetNames<StageId>()
            .Where(static name => name != nameof(StageId.None))
            .Select(static name => new LeaderboardDTO(name, name, name)),
    ];

    /// <param name="leaderboard_id">Name of the cafe.</param>
    /// <param name="android_id">
    /// The leaderboard's id in the platform's games service. It's the same as <paramref name="leaderboard_id"/>,
    /// because the only service at present is the local one.
    /// </param>
    public sealed record LeaderboardDTO(string leaderboard_id, string android_id, string ios_id);

    static IGamesService Service => ExternalServices.Current.Games;

    public static bool IsInitialized => Service.Player is not null;

    protected override void InstanceCreated()
    {
        foreach (var (index, leaderboard) in leaderboards.Index())
            dict_leaderboards.Add(leaderboard.leaderboard_id, index);
    }

    /// <param name="progress">The progress towards the award, from 0 to 100.</param>
    public void GC_ReportAward(string id, string award_android_id, string award_ios_id, float progress, bool track)
    {
        if (IsInitialized)
            Service.ReportAward(award_android_id, progress);
    }

    /// <param name="score">The money earned on the day.</param>
    /// <param name="level">Number of the day.</param>
    /// <param name="leaderboard_id">Name of the cafe.</param>
    public void GC_ReportHighScore(long score, int level, string leaderboard_id)
    {
        if (IsInitialized)
            Service.ReportScore(GetLid(leaderboard_id), score);
    }

    /// <summary>Does nothing: awards are reported as soon as they are won.</summary>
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

    /// <summary>Returns a leaderboard's id in the games service, or an empty string if there is none.</summary>
    public string GetLid(string leaderboard_id) => GetLeaderboard(leaderboard_id)?.android_id ?? "";

    public LeaderboardDTO? GetLeaderboard(string leaderboard_id) =>
        dict_leaderboards.TryGetValue(leaderboard_id, out var index) ? leaderboards[index] : null;
}
