namespace Kettlorum.Tools;

/// <summary>Something that is not as it should be in a simulated career.</summary>
/// <param name="Day">The day on which it happened, or 0 if it concerns the cafe as a whole.</param>
sealed record Miss(StageId Cafe, int Luck, int Day, string What)
{
    /// <summary>
    /// The largest fraction of all days in which an excellent cook may have nothing to do. It comes from the first two
    /// cafes, which were made by hand.
    /// </summary>
    const double MaxIdleFraction = .1;

    const int LastPayDay = 38;
    const int MaxDaysAhead = 10;

    /// <summary>
    /// Finds everything that is wrong with the days of one cafe. They were played once by a cook of each skill, with
    /// the same random seed.
    /// </summary>
    internal static List<Miss> In(StageId cafe, int seed, List<DayReport> days)
    {
        List<Miss> misses =
        [
            .. from day in days
            where day.Fault is not null
            select new Miss(cafe, seed, day.Day, $"{day.Fault} ({day.Skill})"),
        ];
        if (days.Exists(static day => day.Day == Career.Days))
        {
            var beginner = PayDay(CookSkill.Beginner);
            var excellent = PayDay(CookSkill.Excellent);
            if (beginner > LastPayDay)
                Add("a beginner cannot pay for the next cafe in time");
            if (beginner - excellent > MaxDaysAhead)
                Add("an excellent cook is too far ahead");
        }
        var best = days.FindAll(static day => day.Skill == CookSkill.Excellent.Name);
        if (best.Count > 0 && !Route.IsMeasure(cafe) && best.Average(static day => day.Idle) > MaxIdleFraction)
            Add("dull on average");
        if (Route.Before(cafe) is { } neighbour && Rhythm.Of(cafe).IsLike(Rhythm.Of(neighbour)))
            Add($"same rhythm as {neighbour}");
        var missing =
            days.Select(static day => day.Skill).Distinct().Count()
                * days.Select(static day => day.Day).Distinct().Count()
            - days.Count;
        if (missing > 0)
            Add($"{missing} days missing");
        return misses;

        // A cook who has not played has not missed anything.
        int PayDay(CookSkill skill) =>
            days.FindAll(day => day.Skill == skill.Name) is [_, ..] own ? Goals.PayDayOf(own) : LastPayDay;
        void Add(string text) => misses.Add(new(cafe, seed, 0, text));
    }

    /// <summary>Lists each kind of miss once, with its days.</summary>
    internal static string Print(IEnumerable<Miss> misses) =>
        string.Join(
            "; ",
            misses
                .GroupBy(static miss => miss.What)
                .Select(static group =>
                    $"{group.Key} {string.Join(' ', group.Where(static miss => miss.Day > 0).Select(static miss => miss.Luck == 0 ? $"{miss.Day}" : $"{miss.Day}/{miss.Luck}"))}".TrimEnd()
                )
        );
}
