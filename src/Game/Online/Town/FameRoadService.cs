namespace Kettlorum.Game.Online;

/// <summary>
/// Stores the record for each day on the fame roads. If no player has beaten it, a record is held by a simulated
/// neighbour, who gets better with every season.
/// </summary>
sealed class FameRoadService(ServerStorage storage)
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

    static string KeyOf(StageId cafe) => $"fame_{cafe}";

    internal object? ShowRecords(Request request)
    {
        var cafe = request.Cafe;
        var records = storage.Load<Dictionary<int, Best>>(KeyOf(cafe));
        return FameRoads.Of(cafe).Select(day => FindRecord(cafe, day, records).Write(day.Level)).ToList();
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
        var records = storage.Load<Dictionary<int, Best>>(KeyOf(cafe));
        if (FindRecord(cafe, day, records).Score >= best.Score)
            return LocalServerFunctions.SuccessReply(success: false);
        records[level] = best;
        storage.Save(KeyOf(cafe), records);
        return LocalServerFunctions.SuccessReply();
    }

    /// <summary>
    /// Returns the record for a day. If no player holds it, a neighbour does: the cafe's first neighbour on the first
    /// day, the second neighbour on the second day, and so on.
    /// </summary>
    static Best FindRecord(StageId cafe, FameRoads.Day day, Dictionary<int, Best> records)
    {
        var cooks = Neighbours.GetCooks(cafe);
        var cook = cooks[(day.Level - GameConfig.RTF_LEVEL_OFFSET) % cooks.Count];
        var strength = cook.StrengthAfter(DuelTable.Read().SeasonsOver);
        var score = FameRoads.RecordOf(day, strength);
        if (records.TryGetValue(day.Level, out var record) && record.Score >= score)
            return record;
        return new($"neighbour_{cook.Id}", cook.Name, score, 20 + (int)strength, cook.CreateOutfit().Serialize());
    }
}
