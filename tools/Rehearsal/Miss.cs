namespace Kettlorum.Tools;

/// <summary>What a career is to be, and a day on which it is not.</summary>
/// <param name="Day">0 for what is wrong with the cafe as a whole.</param>
sealed record Miss(StageId Cafe, int Luck, int Day, string What)
{
    /// <summary>The first two cafes were made by hand. Nobody is to be more idle than there.</summary>
    const double Dull = .1;

    const int LastPayDay = 38;
    const int MostAhead = 10;

    /// <summary>A cook of each skill, who plays each day once, has played all these days of one cafe with one luck.</summary>
    internal static List<Miss> In(StageId cafe, int luck, List<DayReport> days)
    {
        List<Miss> misses =
        [
            .. from day in days
            where day.Fault is not null
            select new Miss(cafe, luck, day.Day, $"{day.Fault} ({day.Skill})"),
        ];
        if (days.Exists(static day => day.Day == Career.Days))
        {
            var (beginner, excellent) = (PayDay(CookSkill.Beginner), PayDay(CookSkill.Excellent));
            if (beginner > LastPayDay)
                Add("a beginner cannot pay for the next cafe in time");
            if (beginner - excellent > MostAhead)
                Add("an excellent cook is too far ahead");
        }
        var best = days.FindAll(static day => day.Skill == CookSkill.Excellent.Name);
        if (best.Count > 0 && !Route.IsMeasure(cafe) && best.Average(static day => day.Dull) > Dull)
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

        // Who has not played has not failed.
        int PayDay(CookSkill skill) =>
            days.FindAll(day => day.Skill == skill.Name) is [_, ..] own ? Goals.PayDayOf(own) : LastPayDay;
        void Add(string what) => misses.Add(new(cafe, luck, 0, what));
    }

    /// <summary>Each fault once, with its days.</summary>
    internal static string Print(IEnumerable<Miss> misses) =>
        string.Join(
            "; ",
            misses
                .GroupBy(static miss => miss.What)
                .Select(static same =>
                    $"{same.Key} {string.Join(' ', same.Where(static miss => miss.Day > 0).Select(static miss => miss.Luck == 0 ? $"{miss.Day}" : $"{miss.Day}/{miss.Luck}"))}".TrimEnd()
                )
        );
}
