namespace Kettlorum.Game.Online;

/// <remarks>
/// Handles the seasons of duels. Each cafe has its own: every duel counts, and the best cooks get prizes.
/// </remarks>
public sealed partial class VS_SaveSystem
{
    Action<bool>? onLoadRanking;

    /// <summary>
    /// The ranking of the current season: the player's own entry, followed by the best cooks from first place on. Empty
    /// until it's loaded.
    /// </summary>
    public List<RankingDTO?> LoadedRanking { get; private set; } = [];

    /// <summary>A cook's entry in a ranking.</summary>
    public class RankingDTO(int rank, string name, int score)
    {
        public int rank = rank;
        public string name = name;
        public int score = score;
        public int stars;

        /// <summary>A serialised <see cref="OutfitsStorage"/>.</summary>
        public string datax = "";

        /// <summary>True if the entry is the player's own.</summary>
        public bool isMe;

        internal RankingDTO(Reply entry)
            : this(entry.Int("rank"), entry.Text("name"), entry.Int("score", -1))
        {
            stars = entry.Int("stars");
            datax = entry.Text("datax");
            isMe = entry.Flag("isMe");
        }
    }

    /// <summary>The current season, and the player's unclaimed prize from an earlier one.</summary>
    public class PrizeDTO
    {
        public int current_season;

        /// <summary>The number of the season in which the player won the prize.</summary>
        public int prize_season;

        /// <summary>The number of the season whose winners are known.</summary>
        public int winners_season;

        /// <summary>Seconds until the current season ends.</summary>
        public int time_left;

        /// <summary>The player's rank in the season of the prize, or 0 if there is no prize.</summary>
        public int rank;

        public bool HasPrize => rank > 0;

        /// <summary>The name of an extra prize for the winner.</summary>
        internal virtual string Trophy { get; set; } = "";

        public PrizeDTO() { }

        internal PrizeDTO(Reply season)
        {
            current_season = season.Int("current_season");
            time_left = (int)(season.Long("time_left") / 1000);
            prize_season = season.IntOrZero("prize_season");
            rank = season.IntOrZero("rank");
            winners_season = season.IntOrZero("winners_season");
        }
    }

    /// <summary>
    /// The ranking points that the player won in the last duel, or null until the server has counted it.
    /// </summary>
    internal int? PointsWon { get; private set; }

    /// <summary>Reports the result of a duel.</summary>
    /// <param name="datax">The player's look.</param>
    public void SaveScore(
        string stage_id,
        int level,
        int stars,
        int me_score,
        int op_score,
        bool isUsingTicket,
        string datax
    )
    {
        PointsWon = null;
        var duel = new Parameters()
            .AddString("stage_id", stage_id)
            .AddInt("level", level)
            .AddInt("stars", stars)
            .AddInt("me_score", me_score)
            .AddInt("op_score", op_score)
            .AddInt("ticket", isUsingTicket ? 1 : 0)
            .AddString("datax", datax)
            .AddInt("version", 1);
        Reports.instance.Send(
            "saveScoreBM2",
            duel,
            static answer => Confirmed(answer) ? Reply.Of(answer).Int("points") : 0,
            points => PointsWon = points
        );
    }

    /// <summary>Reports that the player has watched the advert on the results screen.</summary>
    public void SaveScoreAds(string stage_id) =>
        Reports.instance.Send(
            "saveScoreBMAds",
            new Parameters().AddString("stage_id", stage_id).AddInt("version", 1),
            Confirmed,
            static success => MyLogger.Log($"_OnSaveScoreAds success: {success}"),
            static reason => MyLogger.Log($"_OnSaveScoreAds error: {reason}")
        );

    /// <summary>Clears the ranking, so that it's loaded again when it's next needed.</summary>
    public void SetRankingDirty() => LoadedRanking = [];

    public void LoadRanking(string stage_id, Action<bool> callback)
    {
        if (LoadedRanking.Count > 0)
        {
            callback(true);
            return;
        }
        onLoadRanking = callback;
        SendRequest(
            Access.SignedIn,
            "loadRankingBM",
            new() { ["stage_id"] = stage_id },
            static answer => Reply.ListOf(answer, static entry => new RankingDTO(entry)),
            ranking =>
            {
                LoadedRanking = ranking;
                Next(ref onLoadRanking)?.Invoke(true);
            },
            _ => Next(ref onLoadRanking)?.Invoke(false)
        );
    }

    public void LoadWinners(string stage_id, Action<bool, string> callback)
    {
        SetRankingDirty();
        LoadWinners(
            stage_id,
            "loadOldRankingBM",
            new() { ["stage_id"] = stage_id, ["version"] = MULTIPLAYER_VERSION },
            static season => new(season),
            static cook => new(cook),
            ReadPrizes,
            callback
        );
    }

    /// <summary>
    /// Finds the cafes in which the player has a prize to claim. The player may have moved on to another cafe by then.
    /// </summary>
    internal void FindPrizes(Action<IReadOnlyList<string>> found) =>
        SendRequest(
            Access.CanSignInSilently,
            "findPrizesBM",
            [],
            static answer =>
                Reply
                    .ListOf(answer, static place => place.Text("stage_id"))
                    .OfType<string>()
                    .Where(IsTentOpen)
                    .ToList(),
            found
        );

    /// <summary>
    /// Returns true if the player has unlocked duels in this cafe. After starting a new game, they have to get that far
    /// again, although the server still has their old prizes.
    /// </summary>
    static bool IsTentOpen(string place) =>
        Enum.TryParse(place, out StageId cafe) && LevelManager.instance.GetStage(cafe)?.DayBest >= Unlocks.Duels.Day;

    /// <inheritdoc cref="SeasonClient{T, TPrize, TCook}.ClaimPrize"/>
    public void ClaimPrize(string stage_id, Action<bool, int, string> callback) =>
        ClaimPrize(stage_id, "claimPrizeBM", new() { ["stage_id"] = stage_id }, callback);

    /// <inheritdoc cref="SeasonClient{T, TPrize, TCook}.PrizePaid"/>
    public new void PrizePaid(string stage_id) => base.PrizePaid(stage_id);
}
