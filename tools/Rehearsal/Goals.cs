namespace Kettlorum.Tools;

/// <summary>
/// Prints what players save for: a line for each cafe, with what a beginner, a good cook and an excellent cook have
/// actually saved and bought.
/// </summary>
static class Goals
{
    /// <summary>Stands for the day on which the player pays for the next cafe, if that never happens.</summary>
    const int Never = 99;

    internal static void Print(List<DayReport> reports)
    {
        Console.WriteLine(
            "\n| cafe | next price | guests lost a day | pays for the next on day "
                + "| then left, of its price | something new on evenings | buys on evenings | improvements of all | days between the two: least, average |"
        );
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|");
        foreach (
            var cafe in reports
                .Where(static day => day.Evenings.Length > 0 && day.Skill != CookSkill.Idle.Name)
                .GroupBy(static day => day.Cafe)
        )
        {
            var cooks = cafe.GroupBy(static day => (day.Skill, day.Luck))
                .OrderBy(static cook => cook.Key.Luck)
                .Select(static cook => cook.ToList())
                .ToList();
            var improvements = Prices.CountIn(cafe.Key);
            Console.WriteLine(
                $"| {cafe.Key} | {Route.GoalIn(cafe.Key)} | {Each(static cook => $"{cook.Average(static day => day.Guests - day.Served):0.0}")} "
                    + $"| {Each(static cook => $"{PayDayOf(cook)}")} | {Each(cook => $"{LeftOf(cafe.Key, cook) / (double)PriceFor(cafe.Key):0.00}")} "
                    + $"| {Each(static cook => $"{Evenings(cook).Count(static evening => evening.IsNews)}")} "
                    + $"| {Each(static cook => $"{Evenings(cook).Count(static evening => evening.Bought.Length > 0)}")} "
                    + $"| {Each(cook => $"{Improvements(cook).Sum(static machine => machine.Count()) / (double)improvements:0%}")} | {Each(static cook => Between(cook))} |"
            );

            string Each(Func<List<DayReport>, string> describe) => string.Join('/', cooks.Select(describe));
        }
    }

    internal static int PayDayOf(List<DayReport> cook) =>
        Evenings(cook).FirstOrDefault(static evening => evening.Moves)?.Day ?? Never;

    /// <summary>The coins that a player takes along into the next cafe, after paying for it.</summary>
    internal static int LeftOf(StageId cafe, List<DayReport> cook) =>
        cook[^1].Balance - (PayDayOf(cook) == Never ? Route.GoalIn(cafe) : 0);

    /// <summary>
    /// The price of the next cafe. The last cafe has none after it, so this returns the last cafe's own price.
    /// </summary>
    static int PriceFor(StageId cafe) =>
        Route.GoalIn(cafe) is > 0 and var next ? next : Route.PriceOf(Route.Countries[^1]);

    static IEnumerable<Evening> Evenings(List<DayReport> cook) => cook.SelectMany(static day => day.Evenings);

    /// <summary>The days on which each machine was upgraded.</summary>
    static IEnumerable<IGrouping<string, int>> Improvements(List<DayReport> cook) =>
        from evening in Evenings(cook)
        from item in evening.Bought
        where !Enum.IsDefined(typeof(SkillId), item)
        group evening.Day by item;

    static string Between(List<DayReport> cook)
    {
        var days = Improvements(cook)
            .Where(static machine => machine.Count() > 1)
            .Select(static machine => machine.Max() - machine.Min())
            .ToList();
        return days.Count == 0 ? "-" : $"{days.Min()}, {days.Average():0}";
    }
}
