namespace Kettlorum.Game.Online;

/// <summary>
/// Checks whether a recorded day could really have been played. Without this, players could meet rivals with
/// machines that the cafe never had, or lose against money that no guest has paid.
/// </summary>
static class DayCheck
{
    /// <summary>The maximum length of a recording, in characters. Real ones are much shorter.</summary>
    internal const int MaxRecordingLength = 1_000_000;

    /// <summary>
    /// How much longer than the day itself a recording may be, in seconds. Guests who are being served when time is up
    /// are still served.
    /// </summary>
    const float SecondsAfterwards = 300;

    /// <summary>
    /// The most that a day in this cafe can plausibly earn: ten times the highest target of all its days.
    /// </summary>
    internal static int MaxCoins(StageId cafe) =>
        10 * LevelManager.instance.GetStage(cafe)!.level_data.levels.Max(static day => day.targets[^1].target_score);

    /// <summary>Returns what is wrong with the day, or null if it's valid.</summary>
    /// <param name="score">The money that the day is said to have earned.</param>
    /// <param name="time">Seconds that the day lasted.</param>
    /// <param name="datax">A serialised <see cref="GameplayStorage"/>.</param>
    internal static string? FindError(StageId cafe, int score, float time, string datax)
    {
        if (GameplayStorage.Deserialize(datax) is not { } day)
            return "the recording cannot be read";
        return LookCheck.FindError(day.GetOutfitSelection())
            ?? CheckPossessions(
                "machine",
                day.spot_ids,
                day.spot_levels,
                SpotManager.instance.GetItems(cafe),
                static spot => (spot.Id, spot.levels.Count - 1)
            )
            ?? CheckPossessions(
                "dish",
                day.product_ids,
                day.product_levels,
                ProductManager.instance.GetItems(cafe),
                static dish => (dish.Id, dish.levels.Count - 1)
            )
            ?? CheckPossessions(
                "skill",
                day.skill_ids,
                day.skill_levels,
                SkillManager.instance.GetItems(cafe),
                static skill => (skill.Id, MaxSkill)
            )
            ?? CheckActions(day, time + SecondsAfterwards)
            ?? CheckEarnings(day, score, MaxCoins(cafe));
    }

    /// <summary>
    /// The highest plausible skill level. Clothes, boosts and passes can raise a skill above the highest level that can
    /// be learned.
    /// </summary>
    const int MaxSkill = 100;

    static string? CheckPossessions<T>(
        string kind,
        List<string> ids,
        List<int> levels,
        List<T> all,
        Func<T, (string Id, int Last)> limit
    )
    {
        if (ids.Count != levels.Count)
            return $"a {kind} has no level";
        if (ids.Distinct().Count() != ids.Count)
            return $"a {kind} is listed twice";
        var limits = all.ConvertAll(item => limit(item));
        foreach (var (id, level) in ids.Zip(levels))
        {
            var index = limits.FindIndex(item => item.Id == id);
            if (index < 0)
                return $"the cafe has no {kind} '{id}'";
            if (level < 0 || level > limits[index].Last)
                return $"the {kind} '{id}' cannot have level {level}";
        }
        return null;
    }

    /// <summary>Returns true for a tap on an object on the rival's side, or on one of their power-ups.</summary>
    static bool IsOnSecondSeat(string? name) =>
        name is not null && (name == "_pu" || name.EndsWith("_p2", StringComparison.Ordinal));

    static string? CheckActions(GameplayStorage day, float seconds)
    {
        var last = 0f;
        foreach (var tap in day.gameplay_events_queue)
        {
            if (tap is null || !IsOnSecondSeat(tap.Name))
                return "a tap is not on the rival's side";
            // Written so that NaN fails, too.
            if (!(tap.Timestamp >= last && tap.Timestamp <= seconds))
                return $"a tap at {Numbers.Text(tap.Timestamp)} seconds is out of order, or after the end of the day";
            last = tap.Timestamp;
        }
        if (day.gameplay_events_queue.Any(static tap => !float.IsFinite(tap.FloatValue)))
            return "a guest's patience is not a number";
        return day.gameplay_pokes_queue.Any(static poke =>
            poke is not { ObjectPoke: not null, PlayerCarry: not null } || !float.IsFinite(poke.MacProdDT)
        )
            ? "an action of the cook is incomplete"
            : null;
    }

    static string? CheckEarnings(GameplayStorage day, int score, int maxCoins)
    {
        var paid = 0L;
        var guests = new HashSet<int>();
        foreach (var guest in day.gameplay_collects_dict)
        {
            if (guest is not { TakeOrderMoney: >= 0, OrderMoney: >= 0 } || !guests.Add(guest.CustomerId))
                return "a guest pays twice, or a negative amount";
            paid += guest.TakeOrderMoney + (long)guest.OrderMoney;
        }
        if (score > paid)
            return $"{score} coins were reported, but guests paid only {paid} coins";
        return paid > maxCoins ? $"earnings of {paid} coins are impossible in this cafe" : null;
    }
}
