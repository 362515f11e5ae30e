namespace Kettlorum.Game.Online;

/// <summary>Finds rivals, counts duels and hands out the prizes of each season.</summary>
sealed class DuelOffice(Books books)
{
    const int MatchEdition = VS_SaveSystem.MULTIPLAYER_VERSION;
    const int ScoreEdition = 1;

    /// <summary>Stands in the place of a neighbour for the player's own recorded day.</summary>
    const int OwnDay = -1;

    /// <summary>What the town knows of a player's duels in one cafe.</summary>
    sealed class Book
    {
        /// <summary>How strong the player is, from 0 to 100. His rivals are as good.</summary>
        public int Strength { get; set; } = Rules.Player.Start;

        /// <summary>Duels fought so far.</summary>
        public int Duels { get; set; }

        /// <summary>The neighbour whom he duels now; 0 when he does not.</summary>
        public int Rival { get; set; }

        public List<int> LastRivals { get; set; } = [];

        /// <summary>The duel for which he was last asked whether he would like to meet himself.</summary>
        public int AskedAt { get; set; } = -1;

        /// <summary>The advert of his last duel is still to be watched.</summary>
        public bool CanWatch { get; set; }

        public int Stars { get; set; }
        public string Look { get; set; } = "";

        /// <summary>Points of each season.</summary>
        public Dictionary<int, int> Points { get; set; } = [];

        /// <summary>Seasons whose prize he has taken.</summary>
        public List<int> Paid { get; set; } = [];

        /// <summary>Seasons that are over and have brought him no prize: nobody need count them out again.</summary>
        public List<int> InVain { get; set; } = [];
    }

    /// <summary>A day that somebody has recorded.</summary>
    sealed class Day
    {
        /// <summary>Empty while there is no day.</summary>
        public string Id { get; set; } = "";

        public int Level { get; set; }
        public int Recipes { get; set; }
        public int Stars { get; set; }
        public int Score { get; set; }
        public float Time { get; set; }
        public int ComboMoney { get; set; }
        public int ComboMax { get; set; }

        /// <summary>See <see cref="DuelMap.PlanOf"/>.</summary>
        public string Floor { get; set; } = "";

        /// <summary>A <see cref="GameplayStorage"/> of 100,000 letters, made small: who writes one book writes them all. Older days lie there as they are.</summary>
        public string Record { get; set; } = "";
    }

    static DuelTable Rules => DuelTable.Read();

    static string BookOf(Account user, StageId cafe) => $"duels_{cafe}_{user.Id}";

    static string DayOf(Account user, StageId cafe) => $"duel_day_{cafe}_{user.Id}";

    /// <summary>Answers a recorded day, or the number of the bot that plays the neighbour.</summary>
    internal object? FindRival(Account user, Request request)
    {
        var cafe = request.Cafe;
        var level = request.Whole("level", 0, 1000);
        request.NeedEdition("version", MatchEdition);
        var book = books.Open<Book>(BookOf(user, cafe));
        // Far fewer stars than in his last duel: he has started over, and is a beginner again.
        if (request.Whole("stars", 0, 100_000) < book.Stars / 2)
        {
            book.Strength = Rules.Player.Start;
            book.Duels = 0;
            book.Stars = 0;
        }
        Neighbours.Rival = null;
        var day = IsForOwnDay(request.Whole("type", 0, VS_SaveSystem.RecordedDay), book)
            ? FindDay(user, cafe, level)
            : null;
        if (day is null)
            Neighbours.Rival = FindNeighbour(cafe, book);
        else
            book.AskedAt = book.Duels;
        book.Rival = Neighbours.Rival?.Id ?? OwnDay;
        books.Close(BookOf(user, cafe), book);
        return day is null
            ? BotAsGoodAs(book.Strength)
            : new Dictionary<string, object?>
            {
                ["match_id"] = day.Id,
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

    /// <summary>Rarely, and who would rather not is asked once only.</summary>
    static bool IsForOwnDay(int type, Book book) =>
        type switch
        {
            VS_SaveSystem.PlayedByTheGame => false,
            VS_SaveSystem.RecordedDay => true,
            _ => (book.Duels + 1) % Rules.OwnDayEach == 0 && book.AskedAt != book.Duels,
        };

    /// <summary>Somebody of about the player's place in the ranking, but nobody whom he has met lately.</summary>
    static Neighbours.Cook FindNeighbour(StageId cafe, Book book)
    {
        var near = Neighbours
            .DuelingIn(cafe, Rules.SeasonNow.Number)
            .Where(cook => !book.LastRivals.Contains(cook.Id))
            .OrderBy(cook => Math.Abs(cook.StrengthAfter(Rules.SeasonsOver) - book.Strength))
            .Take(Rules.Player.Rivals)
            .ToList();
        return near[Chance.Shared.Next(near.Count)];
    }

    /// <summary>Even a master has evenings on which a beginner can beat him. Between two bots, chance decides.</summary>
    static int BotAsGoodAs(int strength)
    {
        var best = AiDifficulty.All.Count - 1;
        return Math.Min((int)(strength / 100f * best + Chance.Shared.NextFloat()), best);
    }

    /// <summary>Content changes, so a day that was sound may not be so any more. Null when there is none for this level.</summary>
    Day? FindDay(Account user, StageId cafe, int level)
    {
        var day = books.Open<Day>(DayOf(user, cafe));
        if (day.Id.Length == 0 || day.Level != level)
            return null;
        if (!day.Record.StartsWith('{'))
            day.Record = StringCompressor.DecompressString(day.Record);
        var fault =
            day.Floor == DuelMap.PlanOf(cafe)
                ? DayCheck.Fault(cafe, day.Score, day.Time, day.Record)
                : "the kitchen was arranged anew";
        if (fault is null)
            return day;
        Log.Warn($"The recorded day {day.Id} is not played any more: {fault}.");
        books.Burn(DayOf(user, cafe));
        return null;
    }

    /// <summary>Keeps a recorded day. Of each player, the best day of each cafe is kept.</summary>
    internal object? KeepDay(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.NeedEdition("version", MatchEdition);
        var day = new Day
        {
            Id = $"{cafe}-{user.Id}-{Clock.Epoch}",
            Floor = DuelMap.PlanOf(cafe),
            Record = request.Text("datax", DayCheck.Longest),
            Level = request.Whole("level", 0, 1000),
            Recipes = request.Whole("recipes", 0, 1000),
            Stars = request.Whole("stars", 0, 100_000),
            Score = request.Whole("score", 0, int.MaxValue),
            Time = request.Real("time", 1, 3600),
            ComboMoney = (int)request.Real("combo_money", 0, 1e9f),
            ComboMax = (int)request.Real("combo_max", 0, 99),
        };
        if (DayCheck.Fault(cafe, day.Score, day.Time, day.Record) is { } fault)
            throw Request.Refusal($"a day in {cafe}, for {fault}");
        var best = books.Open<Day>(DayOf(user, cafe));
        if (best.Id.Length > 0 && best.Level == day.Level && best.Floor == day.Floor && best.Score > day.Score)
            return Town.Done();
        day.Record = StringCompressor.CompressString(day.Record);
        books.Close(DayOf(user, cafe), day);
        return Town.Done();
    }

    internal object? ForgetDay(Account user, Request request)
    {
        var cafe = request.Cafe;
        if (books.Open<Day>(DayOf(user, cafe)).Id != request.Text("match_id"))
            throw Request.Refusal("there is no such day");
        books.Burn(DayOf(user, cafe));
        return Town.Done();
    }

    internal object? CountDuel(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.NeedEdition("version", ScoreEdition);
        var most = DayCheck.MostCoins(cafe);
        var mine = request.Whole("me_score", 0, most);
        var theirs = request.Whole("op_score", 0, most);
        var book = books.Open<Book>(BookOf(user, cafe));
        if (book.Rival == 0)
            throw Request.Refusal("nobody duels here");
        (book.Look, book.Stars) = (request.Look, request.Whole("stars", 0, 100_000));

        var hasWon = DuelOutcome.HasWon(mine, theirs);
        var forLead = Math.Min((mine - theirs) / Rules.Points.CoinsPerPoint, Rules.Points.MostForLead);
        var points = hasWon ? Rules.Points.Won + Rules.Points.ForStrength * book.Strength / 100 + forLead : 0;
        if (hasWon)
            Add(book, points);
        book.Strength = StrengthAfter(book, mine, hasWon);
        book.LastRivals = [.. book.LastRivals.Append(book.Rival).TakeLast(Rules.Player.Rivals / 2)];
        book.Rival = 0;
        book.CanWatch = hasWon;
        book.Duels++;
        books.Close(BookOf(user, cafe), book);
        return new Dictionary<string, object?> { ["success"] = true, ["points"] = points };
    }

    /// <summary>The first duels tell a lot, so they count for more. Who gives up tells nothing, and neither does who loses against his own best day.</summary>
    static int StrengthAfter(Book book, int coins, bool hasWon)
    {
        if (coins == 0 || !hasWon && book.Rival == OwnDay)
            return book.Strength;
        var step = hasWon ? Rules.Player.Won : Rules.Player.Lost;
        return Math.Clamp(book.Strength + step * Math.Max(1, Rules.Player.FirstDuels - book.Duels), 0, 100);
    }

    internal object? CountAdvert(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.NeedEdition("version", ScoreEdition);
        var book = books.Open<Book>(BookOf(user, cafe));
        if (!book.CanWatch)
            throw Request.Refusal("there was no advert to watch");
        Add(book, Rules.Points.Advert);
        book.CanWatch = false;
        books.Close(BookOf(user, cafe), book);
        return Town.Done();
    }

    static void Add(Book book, int points)
    {
        var season = Rules.SeasonNow.Number;
        book.Points[season] = book.Points.GetValueOrDefault(season) + points;
        book.InVain.Remove(season); // A clock that was ahead had ended it.
    }

    /// <summary>First the player, then the best.</summary>
    internal object? ShowRanking(Account user, Request request)
    {
        var cafe = request.Cafe;
        var me = PlaceOf(user, books.Open<Book>(BookOf(user, cafe)), Rules.SeasonNow.Number);
        var ranking = DuelRanking.Of(cafe, Rules.SeasonNow, me);
        var rank = me.Points > 0 ? ranking.IndexOf(me) + 1 : ranking.Count + 1;
        return Write(ranking.Take(Rules.Listed)).Prepend(me.Write(rank)).ToList();
    }

    internal object? ShowWinners(Account user, Request request)
    {
        var cafe = request.Cafe;
        request.NeedEdition("version", MatchEdition);
        var book = books.Open<Book>(BookOf(user, cafe));
        var now = Rules.SeasonNow;
        var last = now.Number > 1 ? DuelRanking.Of(cafe, now.Before, PlaceOf(user, book, now.Number - 1)) : [];
        var (season, rank) = FindPrize(user, cafe, book);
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
        var book = books.Open<Book>(BookOf(user, cafe));
        var (season, rank) = FindPrize(user, cafe, book);
        if (rank == 0)
            throw Request.Refusal($"there is no prize in {cafe}");
        book.Paid.Add(season);
        books.Close(BookOf(user, cafe), book);
        return Town.Done();
    }

    /// <summary>The cafes in whose tents a prize waits for him.</summary>
    internal object? FindPrizes(Account user, Request _) =>
        Neighbours
            .Homes.Where(cafe => HasPrize(user, cafe))
            .Select(static cafe => new Dictionary<string, object?> { ["stage_id"] = $"{cafe}" })
            .ToList();

    bool HasPrize(Account user, StageId cafe)
    {
        var book = books.Open<Book>(BookOf(user, cafe));
        var known = book.InVain.Count;
        var (_, rank) = FindPrize(user, cafe, book);
        if (book.InVain.Count > known)
            books.Close(BookOf(user, cafe), book);
        return rank > 0;
    }

    /// <summary>The oldest that he has not taken: whoever comes back after a summer finds them all, one after the other. Rank 0 when there is none.</summary>
    static (int Season, int Rank) FindPrize(Account user, StageId cafe, Book book)
    {
        foreach (var season in book.Points.Keys.Order())
        {
            if (season >= Rules.SeasonNow.Number || book.Paid.Contains(season) || book.InVain.Contains(season))
                continue;
            var me = PlaceOf(user, book, season);
            if (
                DuelRanking.Of(cafe, Rules.SeasonOf(season), me).IndexOf(me) + 1 is var rank and > 0
                && rank <= Rules.Prizes
            )
                return (season, rank);
            book.InVain.Add(season);
        }
        return default;
    }

    static DuelRanking.Place PlaceOf(Account user, Book book, int season) =>
        new(user.DisplayName, book.Points.GetValueOrDefault(season), book.Stars, () => book.Look, IsMe: true);

    static IEnumerable<Dictionary<string, object?>> Write(IEnumerable<DuelRanking.Place> places) =>
        places.Select(static (place, i) => place.Write(i + 1));
}
