namespace Kettlorum.Game.Online;

/// <summary>
/// Tells whether a recorded day could have been played. Whoever plays against it would otherwise meet machines that the cafe never had, or lose
/// against money that nobody has paid.
/// </summary>
static class DayCheck
{
    /// <summary>Letters of a whole day, by far.</summary>
    internal const int Longest = 1_000_000;

    /// <summary>Guests who are served when time is up are still served to the end.</summary>
    const float SecondsAfterwards = 300;

    /// <summary>No day of a cafe brings many times as much as its best one asks for.</summary>
    internal static int MostCoins(StageId cafe) =>
        10 * LevelManager.instance.GetStage(cafe)!.level_data.levels.Max(static day => day.targets[^1].target_score);

    /// <summary>Null when all is well, else what is wrong.</summary>
    /// <param name="score">What the day is said to have brought.</param>
    /// <param name="time">Seconds that it lasted.</param>
    /// <param name="datax">A <see cref="GameplayStorage"/>.</param>
    internal static string? Fault(StageId cafe, int score, float time, string datax)
    {
        if (GameplayStorage.Deserialize(datax) is not { } day)
            return "its record cannot be read";
        return LookCheck.Fault(day.GetOutfitSelection())
            ?? Owns(
                "machine",
                day.spot_ids,
                day.spot_levels,
                SpotManager.instance.GetItems(cafe),
                static spot => (spot.Id, spot.levels.Count - 1)
            )
            ?? Owns(
                "dish",
                day.product_ids,
                day.product_levels,
                ProductManager.instance.GetItems(cafe),
                static dish => (dish.Id, dish.levels.Count - 1)
            )
            ?? Owns(
                "skill",
                day.skill_ids,
                day.skill_levels,
                SkillManager.instance.GetItems(cafe),
                static skill => (skill.Id, MostSkill)
            )
            ?? Plays(day, time + SecondsAfterwards)
            ?? Earns(day, score, MostCoins(cafe));
    }

    /// <summary>Clothes, boosts and passes lead beyond the last level that can be learned.</summary>
    const int MostSkill = 100;

    static string? Owns<T>(
        string what,
        List<string> ids,
        List<int> levels,
        List<T> all,
        Func<T, (string Id, int Last)> limit
    )
    {
        if (ids.Count != levels.Count)
            return $"a {what} has no level";
        if (ids.Distinct().Count() != ids.Count)
            return $"a {what} is there twice";
        var limits = all.ConvertAll(thing => limit(thing));
        foreach (var (id, level) in ids.Zip(levels))
        {
            var known = limits.FindIndex(thing => thing.Id == id);
            if (known < 0)
                return $"the cafe has no {what} '{id}'";
            if (level < 0 || level > limits[known].Last)
                return $"the {what} '{id}' cannot have level {level}";
        }
        return null;
    }

    /// <summary>A tap on a thing of the rival's, or on one of his power-ups.</summary>
    static bool IsOnSecondSeat(string? name) =>
        name is not null && (name == "_pu" || name.EndsWith("_p2", StringComparison.Ordinal));

    static string? Plays(GameplayStorage day, float seconds)
    {
        var last = 0f;
        foreach (var tap in day.gameplay_events_queue)
        {
            if (tap is null || !IsOnSecondSeat(tap.Name))
                return "something is tapped that is not on the second seat";
            // Written so that what is no number fails, too.
            if (!(tap.Timestamp >= last && tap.Timestamp <= seconds))
                return $"there is a tap at {Numbers.Text(tap.Timestamp)} seconds";
            last = tap.Timestamp;
        }
        if (day.gameplay_events_queue.Any(static tap => !float.IsFinite(tap.FloatValue)))
            return "a guest's patience is no number";
        return day.gameplay_pokes_queue.Any(static poke =>
            poke is not { ObjectPoke: not null, PlayerCarry: not null } || !float.IsFinite(poke.MacProdDT)
        )
            ? "the cook does something unheard of"
            : null;
    }

    static string? Earns(GameplayStorage day, int score, int most)
    {
        var paid = 0L;
        var guests = new HashSet<int>();
        foreach (var guest in day.gameplay_collects_dict)
        {
            if (guest is not { TakeOrderMoney: >= 0, OrderMoney: >= 0 } || !guests.Add(guest.CustomerId))
                return "a guest pays twice, or less than nothing";
            paid += guest.TakeOrderMoney + (long)guest.OrderMoney;
        }
        if (score > paid)
            return $"{score} coins were earned, but only {paid} paid";
        return paid > most ? $"nobody earns {paid} coins" : null;
    }
}
