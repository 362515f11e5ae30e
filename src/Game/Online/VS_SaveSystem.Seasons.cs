namespace Kettlorum.Game.Online;

/// <remarks>Each cafe has seasons of its own: every duel counts, the best cooks share the prizes.</remarks>
public sealed partial class VS_SaveSystem
{
    Action<bool>? onLoadRanking;

    /// <summary>Of the running season: first the player's own entry, then the best, from the first on. Empty until it is loaded.</summary>
    public List<RankingDTO?> LoadedRanking { get; private set; } = [];

    /// <summary>One cook of a ranking.</summary>
    public class RankingDTO(int rank, string name, int score)
    {
        public int rank = rank;
        public string name = name;
        public int score = score;
        public int stars;

        /// <summary>An <see cref="OutfitsStorage"/>.</summary>
        public string datax = "";

        /// <summary>The player himself.</summary>
        public bool isMe;

        internal RankingDTO(Reply entry)
            : this(entry.Whole("rank"), entry.Text("name"), entry.Whole("score", -1)) =>
            (stars, datax, isMe) = (entry.Whole("stars"), entry.Text("datax"), entry.Flag("isMe"));
    }

    /// <summary>The season that runs, and what the player has won in the last one.</summary>
    public class PrizeDTO
    {
        /// <summary>Seasons by number.</summary>
        public int current_season;
        public int prize_season;
        public int winners_season;

        /// <summary>Seconds.</summary>
        public int time_left;

        /// <summary>The player's, in the season of the prize. 0: there is none.</summary>
        public int rank;

        public bool HasPrize => rank > 0;

        /// <summary>What else the winner gets, by its name.</summary>
        internal virtual string Trophy { get; set; } = "";

        public PrizeDTO() { }

        internal PrizeDTO(Reply season)
        {
            (current_season, time_left) = (season.Whole("current_season"), (int)(season.Long("time_left") / 1000));
            (prize_season, rank, winners_season) = (
                season.WholeOr0("prize_season"),
                season.WholeOr0("rank"),
                season.WholeOr0("winners_season")
            );
        }
    }

    /// <summary>What the duel that ended last brought in the season. Null until the server has counted it.</summary>
    internal int? PointsWon { get; private set; }

    /// <summary>A duel is over.</summary>
    /// <param name="datax">How the player looks.</param>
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
            static answer => Confirmed(answer) ? Reply.Of(answer).Whole("points") : 0,
            points => PointsWon = points
        );
    }

    /// <summary>The player has watched the advert that the results offer.</summary>
    public void SaveScoreAds(string stage_id) =>
        Reports.instance.Send(
            "saveScoreBMAds",
            new Parameters().AddString("stage_id", stage_id).AddInt("version", 1),
            Confirmed,
            static _ => MyLogger.Log("_OnSaveScoreAds success: True"),
            static reason => MyLogger.Log($"_OnSaveScoreAds error: {reason}")
        );

    /// <summary>Forgets the ranking: it is loaded anew when somebody next wants to see it.</summary>
    public void SetRankingDirty() => LoadedRanking = [];

    public void LoadRanking(string stage_id, Action<bool> callback)
    {
        if (LoadedRanking.Count > 0)
        {
            callback(true);
            return;
        }
        onLoadRanking = callback;
        Ask(
            Gate.SignedIn,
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

    /// <summary>Tells in which cafes' tents a season's prize waits for the player. He may have long moved on to another cafe.</summary>
    internal void FindPrizes(Action<IReadOnlyList<string>> found) =>
        Ask(
            Gate.SignsIn,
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

    /// <summary>Who has started over must come as far once more: the server still knows what he won where he is a beginner now.</summary>
    static bool IsTentOpen(string place) =>
        Enum.TryParse(place, out StageId cafe) && LevelManager.instance.GetStage(cafe)?.DayBest >= Unlocks.Duels.Day;

    /// <inheritdoc cref="SeasonClient{T, TPrize, TCook}.ClaimPrize"/>
    public void ClaimPrize(string stage_id, Action<bool, int, string> callback) =>
        ClaimPrize(stage_id, "claimPrizeBM", new() { ["stage_id"] = stage_id }, callback);

    /// <inheritdoc cref="SeasonClient{T, TPrize, TCook}.PrizePaid"/>
    public new void PrizePaid(string stage_id) => base.PrizePaid(stage_id);
}
