namespace Kettlorum.Game.Online;

/// <summary>
/// Stores the record for each day on the fame roads. If no player has beaten it, a record is held by a simulated
/// neighbour, who gets better with every season.
/// </summary>
sealed class FameRoadService(ServerStorage books)
{
    /// <summary>The best result on one day, and who has reached it.</summary>
    sealed record Best(string Uid, string Name, int Score, int Stars, string Look)
    {
        internal Dictionary<string, object?> Write(int day) =>
            new()
            {
                ["level"] = day,
                ["uid"] = Uid,
                ["name"] = Name,
                ["score"] = Score,
                ["stars"] = Stars,
                ["datax"] = Look,
            };
    }

    static string BookOf(StageId cafe) => $"fame_{cafe}";

    internal object? ShowRecords(Request request)
    {
        var cafe = request.Cafe;
        var players = books.Open<Dictionary<int, Best>>(BookOf(cafe));
        return FameRoads.Of(cafe).Select(day => Holder(cafe, day, players).Write(day.Level)).ToList();
    }

    /// <summary>Saves a player's result if it's a new record. The answer's "success" says whether it is.</summary>
    internal object? CountDay(Account user, Request request)
    {
        var cafe = request.Cafe;
        var level = request.GetInt("level", 0, 1000);
        var day =
            FameRoads.Of(cafe).FirstOrDefault(day => day.Level == level)
            ?? throw Request.InvalidRequest($"the road of {cafe} has no day {level}");
        var best = new Best(
            user.Id,
            user.DisplayName,
            request.GetInt("score", day.Coins, DayCheck.MaxCoins(cafe)),
            request.GetInt("stars", 0, 100_000),
            request.Look
        );
        var players = books.Open<Dictionary<int, Best>>(BookOf(cafe));
        if (Holder(cafe, day, players).Score >= best.Score)
            return LocalServerFunctions.SuccessReply(success: false);
        players[level] = best;
        books.Close(BookOf(cafe), players);
        return LocalServerFunctions.SuccessReply();
    }

    /// <summary>
    /// Returns the record for a day. If no player holds it, it belongs to a neighbour: the record of the first day to
    /// the cafe's first neighbour, and so on.
    /// </summary>
    static Best Holder(StageId cafe, FameRoads.Day day, Dictionary<int, Best> players)
    {
        var home = Neighbours.GetCooks(cafe);
        var cook = home[(day.Level - GameConfig.RTF_LEVEL_OFFSET) % home.Count];
        var strength = cook.StrengthAfter(DuelTable.Read().SeasonsOver);
        var score = FameRoads.RecordOf(day, strength);
        if (players.TryGetValue(day.Level, out var player) && player.Score >= score)
            return player;
        return new($"neighbour_{cook.Id}", cook.Name, score, 20 + (int)strength, cook.CreateOutfit().Serialize());
    }
}
