namespace Kettlorum.Game.Online;

/// <summary>
/// The food truck race: whoever has the most fuel when the season ends wins the cup. Four simulated neighbours compete
/// with the player, as defined in content/foodtruck_rivals.json.
/// </summary>
sealed class TruckRaceService(ServerStorage storage)
{
    const int Version = 2;

    /// <summary>The hour of the day, in UTC, at which the neighbours refuel their trucks.</summary>
    const int FillsUpAt = 20;

    /// <param name="Group">One driver of each group takes part in a season. The group's drivers take turns.</param>
    /// <param name="FuelADay">
    /// The average amount of fuel for each day. The real amount differs from it by up to a fifth.
    /// </param>
    /// <param name="LooksLike">The ID of the neighbour whose look the driver has.</param>
    sealed record Driver(int Group, string Name, int Stars, int FuelADay, int LooksLike)
    {
        /// <summary>Returns the driver's fuel in a season so far. Drivers refuel once a day.</summary>
        internal int FuelIn(Season season)
        {
            var random = new Random(season.Number * 1000 + LooksLike);
            var fuel = 0f;
            for (
                var time = season.Begins.AddHours(FillsUpAt);
                time <= Clock.UtcNow && time < season.Ends;
                time = time.AddDays(1)
            )
                fuel += FuelADay * random.NextFloat(.8f, 1.2f);
            return (int)fuel;
        }
    }

    /// <param name="Look">Returns a serialised <see cref="OutfitsStorage"/>.</param>
    sealed record Truck(string Name, int Fuel, int Stars, Func<string> Look, bool IsMe)
    {
        internal Dictionary<string, object?> Write(int rank) =>
            new()
            {
                ["rank"] = rank,
                ["name"] = Name,
                ["stars"] = Stars,
                ["score"] = Fuel,
                ["datax"] = Look(),
                ["isMe"] = IsMe,
            };
    }

    /// <summary>What the server stores about a player's truck.</summary>
    sealed class PlayerRecord
    {
        /// <summary>The fuel of each season. The key is the season's start.</summary>
        public Dictionary<DateTime, int> Fuel { get; set; } = [];

        /// <summary>The starts of the seasons whose cup the player has claimed.</summary>
        public List<DateTime> Paid { get; set; } = [];

        public int Stars { get; set; }
        public string Look { get; set; } = "";
    }

    static readonly PerGame<Driver[]> drivers = new(static () => Content.Table<Driver[]>("foodtruck_rivals.json"));

    static string KeyOf(Account user) => $"truck_{user.Id}";

    internal object? CountDay(Account user, Request request)
    {
        request.GetInt("level", 0, 1000);
        request.GetInt("target", 0, int.MaxValue);
        var record = AddFuel(user, request);
        record.Look = request.Look;
        record.Stars = request.GetInt("stars", 0, 100_000);
        storage.Save(KeyOf(user), record);
        return LocalServerFunctions.SuccessReply();
    }

    internal object? CountFuel(Account user, Request request)
    {
        storage.Save(KeyOf(user), AddFuel(user, request));
        return LocalServerFunctions.SuccessReply();
    }

    /// <summary>Adds fuel. Refuses fuel that was collected for another season.</summary>
    PlayerRecord AddFuel(Account user, Request request)
    {
        request.RequireVersion("versionFTR", Version);
        var season = TruckSeason.Now;
        if (request.GetString("season_id") != season.Id)
            throw Request.InvalidRequest($"season '{request.GetString("season_id")}' is not on");
        var record = storage.Load<PlayerRecord>(KeyOf(user));
        record.Fuel[season.Season.Begins] =
            record.Fuel.GetValueOrDefault(season.Season.Begins) + request.GetInt("score", 0, 100_000);
        return record;
    }

    /// <summary>
    /// Returns the player's entry, or an empty one if they have no fuel yet, followed by the ranking. If the player is
    /// in the ranking, the client ignores its last entry, so an empty entry is added there.
    /// </summary>
    internal object? ShowRace(Account user, Request request)
    {
        request.RequireVersion("versionFTR", Version);
        var season = request.GetBool("loadPrevData") ? TruckSeason.Now.Previous : TruckSeason.Now;
        if (season is null)
            return new List<object?>();
        var ranking = ComputeRanking(season.Value.Season, user, storage.Load<PlayerRecord>(KeyOf(user)));
        var places = ranking.ConvertAll(truck => (Truck: truck, Entry: truck.Write(ranking.IndexOf(truck) + 1)));
        List<object?> playerEntry =
        [
            .. places.Where(static place => place.Truck.IsMe).Select(static place => place.Entry),
        ];
        List<object?> rivalEntries =
        [
            .. places.Where(static place => !place.Truck.IsMe).Select(static place => place.Entry),
        ];
        return playerEntry.Count > 0
            ? [.. playerEntry, .. rivalEntries, null]
            : new List<object?>([new Truck("", 0, 0, static () => "", IsMe: false).Write(0), .. rivalEntries]);
    }

    internal object? ShowWinners(Account user, Request request)
    {
        request.RequireVersion("versionFTR", Version);
        var now = TruckSeason.Now;
        var record = storage.Load<PlayerRecord>(KeyOf(user));
        var prize = FindCup(user, record);
        return new Dictionary<string, object?>
        {
            ["winners"] = now.Previous is { } last
                ? ComputeRanking(last.Season, user, record)
                    .Take(3)
                    .Select(static (truck, i) => truck.Write(i + 1))
                    .ToList()
                : [],
            ["winners_season"] = now.Previous?.Season.Number,
            ["event_id"] = (prize ?? now.Previous)?.Tour,
            ["current_season"] = now.Season.Number,
            ["current_season_id"] = now.Id,
            ["time_left"] = now.Season.MillisecondsLeft,
            ["prize_season"] = prize?.Season.Number,
            ["rank"] = prize is null ? 0 : 1,
        };
    }

    internal object? HandOutPrize(Account user, Request request)
    {
        var record = storage.Load<PlayerRecord>(KeyOf(user));
        if (FindCup(user, record) is not { } won)
            throw Request.InvalidRequest("the player has no cup to claim");
        record.Paid.Add(won.Season.Begins);
        storage.Save(KeyOf(user), record);
        return LocalServerFunctions.SuccessReply();
    }

    /// <summary>
    /// Returns the first season that the player has won but whose cup they haven't claimed. Only the winner gets a
    /// prize.
    /// </summary>
    static TruckSeason? FindCup(Account user, PlayerRecord record)
    {
        var unclaimed = record
            .Fuel.Keys.Where(begins => begins < TruckSeason.Now.Season.Begins && !record.Paid.Contains(begins))
            .Order();
        return unclaimed
            .Select(TruckSeason.At)
            .FirstOrDefault(season => season is not null && ComputeRanking(season.Value.Season, user, record)[0].IsMe);
    }

    /// <summary>Returns the ranking, leader first. The player is included once they have fuel.</summary>
    static List<Truck> ComputeRanking(Season season, Account user, PlayerRecord record)
    {
        var me = new Truck(
            user.DisplayName,
            record.Fuel.GetValueOrDefault(season.Begins),
            record.Stars,
            () => record.Look,
            IsMe: true
        );
        var others = drivers
            .Value.GroupBy(static driver => driver.Group)
            .Select(group => group.ElementAt((season.Number - 1) % group.Count()))
            .Select(driver => new Truck(
                driver.Name,
                driver.FuelIn(season),
                driver.Stars,
                () => Neighbours.Find(driver.LooksLike)!.CreateOutfit().Serialize(),
                IsMe: false
            ));
        return
        [
            .. others
                .Prepend(me)
                .Where(static truck => truck is { IsMe: false } or { Fuel: > 0 })
                .OrderByDescending(static truck => truck.Fuel),
        ];
    }
}
