namespace Kettlorum.Game.Online;

/// <summary>Finds rivals, counts duels and hands out the prizes of each season.</summary>
sealed class DuelService(ServerStorage storage)
{
    const int MatchVersion = VS_SaveSystem.MULTIPLAYER_VERSION;
    const int ScoreVersion = 1;

    /// <summary>Used in place of a neighbour's ID if the rival is the player's own recorded day.</summary>
    const int OwnDay = -1;

    /// <summary>What the server stores about a player's duels in one cafe.</summary>
    sealed class PlayerRecord
    {
        /// <summary>The player's strength, from 0 to 100. Rivals are chosen to match it.</summary>
        public int Strength { get; set; } = Rules.Player.Start;

        public int Duels { get; set; }

        /// <summary>The ID of the simulated neighbour in the current duel, or 0 if there is no duel.</summary>
        public int Rival { get; set; }

        public List<int> LastRivals { get; set; } = [];

        /// <summary>
        /// The value of <see cref="Duels"/> when the player was last asked whether to compete with their own best day.
        /// </summary>
        public int AskedAt { get; set; } = -1;

        /// <summary>True while the player can still watch the advert for their last duel.</summary>
        public bool CanWatch { get; set; }

        public int Stars { get; set; }
        public string Look { get; set; } = "";

        /// <summary>Points by season number.</summary>
        public Dictionary<int, int> Points { get; set; } = [];

        /// <summary>Numbers of the seasons whose prize the player has claimed.</summary>
        public List<int> Paid { get; set; } = [];

        /// <summary>
        /// Past seasons in which the player won no prize. They are stored so that their rankings needn't be computed
        /// again.
        /// </summary>
        public List<int> InVain { get; set; } = [];
    }

    /// <summary>A recorded day.</summary>
    sealed class Day
    {
        /// <summary>The ID of the recording. Empty if there is no recorded day.</summary>
        public string Id { get; set; } = "";

        public int Level { get; set; }
        public int Recipes { get; set; }
        public int Stars { get; set; }
        public int Score { get; set; }
        public float Time { get; set; }
        public int ComboMoney { get; set; }
        public int ComboMax { get; set; }

        /// <summary>The layout of the kitchen: see <see cref="DuelMap.LayoutOf"/>.</summary>
        public string Floor { get; set; } = "";

        /// <summary>
        /// A serialised <see cref="GameplayStorage"/> of about 100,000 characters. It's compressed, because all records
        /// are written to disk whenever one of them changes. Older recordings aren't compressed.
        /// </summary>
        public string Record { get; set; } = "";
    }

    static DuelTable Rules => DuelTable.Read();

    static string KeyOf(Account user, StageId cafe) => $"duels_{cafe}_{user.Id}";

    static string DayKeyOf(Account user, StageId cafe) => $"duel_day_{cafe}_{user.Id}";

    /// <summary>Returns a recorded day, or a neighbour and the difficulty of the bot that plays them.</summary>
    internal object? FindRival(Account user, Request request)
    {
        var cafe = request.Cafe;
        var level = request.GetInt("level", 0, 1000);
        request.RequireVersion("version", MatchVersion);
        var record = storage.Load<PlayerRecord>(KeyOf(user, cafe));
        // Far fewer stars than in the last duel mean that the player has started a new game and is a beginner again.
        if (request.GetInt("stars", 0, 100_000) < record.Stars / 2)
        {
            record.Strength = Rules.Player.Start;
            record.Duels = 0;
            record.Stars = 0;
        }
        var day = IsForOwnDay(request.GetInt("type", 0, VS_SaveSystem.RecordedDay), record)
            ? FindDay(user, cafe, level)
            : null;
        if (day is not null)
            record.AskedAt = record.Duels;
        record.Rival = day is null ? FindNeighbour(cafe, record).Id : OwnDay;
        storage.Save(KeyOf(user, cafe), record);
        return day is null
            ? new Dictionary<string, object?>
            {
                ["difficulty"] = DifficultyFor(record.Strength),
                ["neighbour"] = record.Rival,
            }
            : new Dictionary<string, object?>
            {
                ["match_id"] = day.Id,
                ["is_own_day"] = true,
                ["name"] = LocalizationManager.instance.GetText(VS_SaveSystem.MatchDTO.OwnDay),
                ["stage_id"] = $"{cafe}",
                ["level"] = day.Level,
                ["recipes"] = day.Recipes,
                ["stars"] = day.Stars,
                ["score"] = day.Score,
                ["time"] = day.Time,
                ["combo_money"] = day.ComboMoney,
                ["combo_max"] = day.ComboMax,
                ["datax"] = day.Record,
            };
    }

    /// <summary>
    /// Returns true if the player is to be offered a duel against their own best day. This is rare, and if they
    /// decline, they aren't asked again before the next duel.
    /// </summary>
    static bool IsForOwnDay(int type, PlayerRecord record) =>
        type switch
        {
            VS_SaveSystem.PlayedByTheGame => false,
            VS_SaveSystem.RecordedDay => true,
            _ => (record.Duels + 1) % Rules.OwnDayEach == 0 && record.AskedAt != record.Duels,
        };

    /// <summary>
    /// Chooses a simulated neighbour who is about as strong as the player and whom the player hasn't met recently.
    /// </summary>
    static Neighbours.Cook FindNeighbour(StageId cafe, PlayerRecord record)
    {
        var candidates = Neighbours
            .DuelingIn(cafe, Rules.SeasonNow.Number)
            .Where(cook => !record.LastRivals.Contains(cook.Id))
            .OrderBy(cook => Math.Abs(cook.StrengthAfter(Rules.SeasonsOver) - record.Strength))
            .Take(Rules.Player.Rivals)
            .ToList();
        return candidates[Chance.Shared.Next(candidates.Count)];
    }

    /// <summary>
    /// Returns the difficulty of a bot for a strength from 0 to 100. If the strength lies between two difficulties, one
    /// of them is chosen at random.
    /// </summary>
    static int DifficultyFor(int strength)
    {
        var best = AiDifficulty.All.Count - 1;
        return Math.Min((int)(strength / 100f * best + Chance.Shared.NextFloat()), best);
    }

    /// <summary>
    /// Returns the recorded day for this level, or null if there is none. The recording is checked again, because
    /// content may have changed in the meantime.
    /// </summary>
    Day? FindDay(Account user, StageId cafe, int level)
    {
        var day = storage.Load<Day>(DayKeyOf(user, cafe));
        if (day.Id.Length == 0 || day.Level != level)
            return null;
        if (!day.Record.StartsWith('{'))
            day.Record = StringCompressor.DecompressString(day.Record);
        var error =
            day.Floor == DuelMap.LayoutOf(cafe)
                ? DayCheck.FindError(cafe, day.Score, day.Time, day.Record)
                : "the layout of the kitchen has changed";
        if (error is null)
            return day;
        Log.Warn($"The recorded day {day.Id} is no longer valid and is deleted: {error}.");
        storage.Delete(DayKeyOf(user, cafe));
        return null;
    }

    /// <summary>
    /// Saves a recorded day. Only one is kept for each player and cafe: the best at their current level.
    /// </summary>
    internal object? SaveDay(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.RequireVersion("version", MatchVersion);
        var day = new Day
        {
            Id = $"{cafe}-{user.Id}-{Clock.Epoch}",
            Floor = DuelMap.LayoutOf(cafe),
            Record = request.GetString("datax", DayCheck.MaxRecordingLength),
            Level = request.GetInt("level", 0, 1000),
            Recipes = request.GetInt("recipes", 0, 1000),
            Stars = request.GetInt("stars", 0, 100_000),
            Score = request.GetInt("score", 0, int.MaxValue),
            Time = request.GetFloat("time", 1, 3600),
            ComboMoney = (int)request.GetFloat("combo_money", 0, 1e9f),
            ComboMax = (int)request.GetFloat("combo_max", 0, 99),
        };
        if (DayCheck.FindError(cafe, day.Score, day.Time, day.Record) is { } error)
            throw Request.InvalidRequest($"a recorded day in {cafe} is invalid, because {error}");
        var best = storage.Load<Day>(DayKeyOf(user, cafe));
        if (best.Id.Length > 0 && best.Level == day.Level && best.Floor == day.Floor && best.Score > day.Score)
            return LocalServerFunctions.SuccessReply();
        day.Record = StringCompressor.CompressString(day.Record);
        storage.Save(DayKeyOf(user, cafe), day);
        return LocalServerFunctions.SuccessReply();
    }

    internal object? DeleteDay(Account user, Request request)
    {
        var cafe = request.Cafe;
        if (storage.Load<Day>(DayKeyOf(user, cafe)).Id != request.GetString("match_id"))
            throw Request.InvalidRequest("there is no recorded day with this ID");
        storage.Delete(DayKeyOf(user, cafe));
        return LocalServerFunctions.SuccessReply();
    }

    internal object? CountDuel(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.RequireVersion("version", ScoreVersion);
        var maxScore = DayCheck.MaxCoins(cafe);
        var ownScore = request.GetInt("me_score", 0, maxScore);
        var rivalScore = request.GetInt("op_score", 0, maxScore);
        var record = storage.Load<PlayerRecord>(KeyOf(user, cafe));
        if (record.Rival == 0)
            throw Request.InvalidRequest("no duel is in progress in this cafe");
        record.Look = request.Look;
        record.Stars = request.GetInt("stars", 0, 100_000);

        var hasWon = DuelOutcome.HasWon(ownScore, rivalScore);
        var leadPoints = Math.Min((ownScore - rivalScore) / Rules.Points.CoinsPerPoint, Rules.Points.MostForLead);
        var points = hasWon ? Rules.Points.Won + Rules.Points.ForStrength * record.Strength / 100 + leadPoints : 0;
        if (hasWon)
            Add(record, points);
        record.Strength = StrengthAfter(record, ownScore, hasWon);
        record.LastRivals = [.. record.LastRivals.Append(record.Rival).TakeLast(Rules.Player.Rivals / 2)];
        record.Rival = 0;
        record.CanWatch = hasWon;
        record.Duels++;
        storage.Save(KeyOf(user, cafe), record);
        return new Dictionary<string, object?> { ["success"] = true, ["points"] = points };
    }

    /// <summary>
    /// Returns the player's strength after a duel. The first duels change it more than later ones. Giving up doesn't
    /// change it, nor does losing against one's own best day.
    /// </summary>
    static int StrengthAfter(PlayerRecord record, int coins, bool hasWon)
    {
        if (coins == 0 || !hasWon && record.Rival == OwnDay)
            return record.Strength;
        var step = hasWon ? Rules.Player.Won : Rules.Player.Lost;
        return Math.Clamp(record.Strength + step * Math.Max(1, Rules.Player.FirstDuels - record.Duels), 0, 100);
    }

    internal object? CountAdvert(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.RequireVersion("version", ScoreVersion);
        var record = storage.Load<PlayerRecord>(KeyOf(user, cafe));
        if (!record.CanWatch)
            throw Request.InvalidRequest("there is no advert for the last duel");
        Add(record, Rules.Points.Advert);
        record.CanWatch = false;
        storage.Save(KeyOf(user, cafe), record);
        return LocalServerFunctions.SuccessReply();
    }

    static void Add(PlayerRecord record, int points)
    {
        var season = Rules.SeasonNow.Number;
        record.Points[season] = record.Points.GetValueOrDefault(season) + points;
        record.InVain.Remove(season); // The season is in this list if a wrong system clock had already ended it.
    }

    /// <summary>Returns the player's own entry, followed by the best players.</summary>
    internal object? ShowRanking(Account user, Request request)
    {
        var cafe = request.Cafe;
        var me = PlaceOf(user, storage.Load<PlayerRecord>(KeyOf(user, cafe)), Rules.SeasonNow.Number);
        var ranking = DuelRanking.Of(cafe, Rules.SeasonNow, me);
        var rank = me.Points > 0 ? ranking.IndexOf(me) + 1 : ranking.Count + 1;
        return Write(ranking.Take(Rules.Listed)).Prepend(me.Write(rank)).ToList();
    }

    internal object? ShowWinners(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.RequireVersion("version", MatchVersion);
        var record = storage.Load<PlayerRecord>(KeyOf(user, cafe));
        var now = Rules.SeasonNow;
        var last = now.Number > 1 ? DuelRanking.Of(cafe, now.Before, PlaceOf(user, record, now.Number - 1)) : [];
        var (season, rank) = FindPrize(user, cafe, record);
        return new Dictionary<string, object?>
        {
            ["winners"] = Write(last.Take(3)).ToList(),
            ["winners_season"] = now.Number - 1,
            ["current_season"] = now.Number,
            ["time_left"] = now.MillisecondsLeft,
            ["prize_season"] = season,
            ["rank"] = rank,
        };
    }

    internal object? HandOutPrize(Account user, Request request)
    {
        var cafe = request.Cafe;
        var record = storage.Load<PlayerRecord>(KeyOf(user, cafe));
        var (season, rank) = FindPrize(user, cafe, record);
        if (rank == 0)
            throw Request.InvalidRequest($"the player has no prize to claim in {cafe}");
        record.Paid.Add(season);
        storage.Save(KeyOf(user, cafe), record);
        return LocalServerFunctions.SuccessReply();
    }

    /// <summary>Returns the cafes in which the player has a prize to claim.</summary>
    internal object? FindPrizes(Account user, Request _) =>
        Neighbours
            .Homes.Where(cafe => HasPrize(user, cafe))
            .Select(static cafe => new Dictionary<string, object?> { ["stage_id"] = $"{cafe}" })
            .ToList();

    bool HasPrize(Account user, StageId cafe)
    {
        var record = storage.Load<PlayerRecord>(KeyOf(user, cafe));
        var countBefore = record.InVain.Count;
        var (_, rank) = FindPrize(user, cafe, record);
        if (record.InVain.Count > countBefore)
            storage.Save(KeyOf(user, cafe), record);
        return rank > 0;
    }

    /// <summary>
    /// Returns the oldest unclaimed prize. After a long absence, the player can claim all prizes one after the other.
    /// The rank is 0 if there is none.
    /// </summary>
    static (int Season, int Rank) FindPrize(Account user, StageId cafe, PlayerRecord record)
    {
        foreach (var season in record.Points.Keys.Order())
        {
            if (season >= Rules.SeasonNow.Number || record.Paid.Contains(season) || record.InVain.Contains(season))
                continue;
            var me = PlaceOf(user, record, season);
            if (
                DuelRanking.Of(cafe, Rules.SeasonOf(season), me).IndexOf(me) + 1 is var rank and > 0
                && rank <= Rules.Prizes
            )
                return (season, rank);
            record.InVain.Add(season);
        }
        return default;
    }

    static DuelRanking.Place PlaceOf(Account user, PlayerRecord record, int season) =>
        new(user.DisplayName, record.Points.GetValueOrDefault(season), record.Stars, () => record.Look, IsMe: true);

    static IEnumerable<Dictionary<string, object?>> Write(IEnumerable<DuelRanking.Place> places) =>
        places.Select(static (place, i) => place.Write(i + 1));
}
