namespace Kettlorum.Tools;

/// <summary>
/// Prints tables of the days that ask for money and have rules: those of the fame roads and of the food truck.
/// </summary>
static class RuledDays
{
    const int FirstQuarter = 42;

    sealed record Day(StageId Cafe, int Number, int Road, string Skill, List<DayReport> Tries)
    {
        internal int Won => Tries.Count(static day => day.Stars > 0);
        internal string Name => Cafe == StageId.FTR ? $"road {Road}, day {Number}" : $"{Cafe} {Number}";
    }

    /// <returns>True if an excellent cook can win every day, and a beginner the first quarter.</returns>
    internal static bool PrintFame(List<DayReport> reports)
    {
        var days = Days(reports, static _ => 0);
        Console.WriteLine(
            "| day | excellent wins | good | beginner | rules that were broken, of all tries of an excellent cook |"
        );
        Console.WriteLine("|---|---|---|---|---|");
        foreach (var day in reports.Select(static report => report.Day).Distinct().Order())
            Console.WriteLine(
                $"| {day} | {Share(CookSkill.Excellent, day)} | {Share(CookSkill.Good, day)} | {Share(CookSkill.Beginner, day)} "
                    + $"| {Broken(reports.Where(report => report.Day == day && report.Skill == CookSkill.Excellent.Name))} |"
            );
        var tooHard = days.Where(static day =>
                day.Won * 2 < day.Tries.Count
                && (
                    day.Skill == CookSkill.Excellent.Name
                    || day.Skill == CookSkill.Beginner.Name && day.Number <= FirstQuarter
                )
            )
            .ToList();
        Print("Won less than every other time", tooHard);
        return PrintErrors(reports)
            && PrintNeverKept(days.Where(static day => day.Skill == CookSkill.Excellent.Name))
            && tooHard.Count == 0;

        string Share(CookSkill skill, int day) =>
            reports
                .Where(report => report.Skill == skill.Name && report.Day == day)
                .Select(static report => report.Stars)
                .DefaultIfEmpty(-1)
                .Average()
                is >= 0
                    and var won
                ? $"{won:0%}"
                : "";
    }

    /// <summary>
    /// Saves what cooks achieve on a bad day on the fame roads. The targets of the fame roads are calculated from that.
    /// </summary>
    internal static void AimFame(List<DayReport> reports)
    {
        const string file = "fame_cooks.json";
        // A day that ended early because of a rule says nothing about a cook.
        var complete = reports
            .Where(static report =>
                report.Orders is { } orders
                && !orders.Missed.Any(static rule => rule is ModifierIds.Trashless or ModifierIds.EverybodyServed)
            )
            .ToLookup(static report => (report.Cafe, report.Skill));
        var rows = Content.Read<Dictionary<StageId, FameRoads.Cooks>>(file);
        foreach (var cafe in reports.Select(static report => report.Cafe).Distinct())
            rows[cafe] = new(
                Coins(complete[(cafe, CookSkill.Beginner.Name)]),
                Coins(complete[(cafe, CookSkill.Excellent.Name)]),
                (int)BadDay(complete[(cafe, CookSkill.Excellent.Name)], static day => day.Orders!.Combo)
            );
        var head = Content
            .Text(file)
            .Split('\n')
            .TakeWhile(static line => line.StartsWith("//", StringComparison.Ordinal));
        var lines = rows.Select(static row =>
            FormattableString.Invariant(
                $$"""  "{{row.Key}}": {"beginner": {{row.Value.Beginner:0.0}}, "excellent": {{row.Value.Excellent:0.0}}, "chain": {{row.Value.Chain}}}"""
            )
        );
        File.WriteAllText(
            Path.Combine(Content.Folder, file),
            $"{string.Join('\n', head)}\n{{\n{string.Join(",\n", lines)}\n}}\n"
        );

        static float Coins(IEnumerable<DayReport> days) => BadDay(days, static day => day.Money / day.Orders!.Worth);
        // Nine out of ten days are better than this one.
        static float BadDay(IEnumerable<DayReport> days, Func<DayReport, float> measure) =>
            days.Select(measure).Order().ToList() is { Count: > 0 } all ? all[all.Count / 10] : 0;
    }

    /// <returns>True if every day of every road was won in the end.</returns>
    internal static bool PrintTruck(List<DayReport> reports)
    {
        var days = Days(reports, static report => report.Luck);
        Console.WriteLine("| day | roads | won at once | tries, at most | missed |");
        Console.WriteLine("|---|---|---|---|---|");
        foreach (var day in days.GroupBy(static day => day.Number).OrderBy(static day => day.Key))
            Console.WriteLine(
                $"| {day.Key} | {day.Count()} | {day.Average(static road => road.Tries[0].Stars):0%} "
                    + $"| {day.Max(static road => road.Tries.Count)} | {Broken(day.SelectMany(static road => road.Tries))} |"
            );
        Print(
            "The hardest",
            [
                .. days.Where(static day => day.Tries.Count > 2 || day.Won == 0)
                    .OrderByDescending(static day => day.Tries.Count - day.Won)
                    .Take(20),
            ]
        );
        var lost = days.Count(static day => day.Won == 0);
        var hearts = reports
            .GroupBy(static report => report.Luck)
            .Select(static road => road.Sum(static day => day.Orders?.Worth ?? 0))
            .ToList();
        Console.WriteLine(
            $"Roads: {days.Select(static day => day.Road).Distinct().Count()}. Days that nobody wins: {lost}. Hearts that a road costs: {hearts.Average():0}, at most {hearts.Max():0}."
        );
        return PrintErrors(reports) && lost == 0;
    }

    static List<Day> Days(List<DayReport> reports, Func<DayReport, int> roadOf) =>
        [
            .. reports
                .Where(static report => report.Orders is not null)
                .GroupBy(report => (report.Cafe, report.Day, Road: roadOf(report), report.Skill))
                .Select(static day => new Day(day.Key.Cafe, day.Key.Day, day.Key.Road, day.Key.Skill, [.. day])),
        ];

    static string Broken(IEnumerable<DayReport> tries) =>
        string.Join(
            ", ",
            tries
                .SelectMany(static day => day.Orders?.Missed ?? [])
                .CountBy(static rule => rule)
                .OrderByDescending(static rule => rule.Value)
                .Select(static rule => $"{rule.Key} {rule.Value}")
        );

    static void Print(string title, List<Day> days)
    {
        if (days.Count == 0)
            return;
        Console.WriteLine(
            $"\n{title}:\n\n| day | cook | won | rules | missed | coins | chain | served |\n|---|---|---|---|---|---|---|---|"
        );
        foreach (var day in days)
        {
            var orders = day.Tries[0].Orders!;
            Console.WriteLine(
                $"| {day.Name} | {day.Skill} | {day.Won} of {day.Tries.Count} | {string.Join(' ', orders.Rules)} "
                    + $"| {Broken(day.Tries)} | {string.Join(' ', day.Tries.Select(static report => report.Money))} of {day.Tries[0].Targets[0]} "
                    + $"| {string.Join(' ', day.Tries.Select(static report => report.Orders!.Combo))}{(orders.Rules.Contains(ModifierIds.ComboTarget) ? $" of {orders.ComboTarget}" : "")} "
                    + $"| {string.Join(' ', day.Tries.Select(static report => $"{report.Served}/{report.Guests}"))} |"
            );
        }
        Console.WriteLine();
    }

    /// <summary>Prints the rules that no cook has kept even once, which means that they cannot be kept.</summary>
    static bool PrintNeverKept(IEnumerable<Day> days)
    {
        var never = (
            from day in days
            from rule in day.Tries[0].Orders!.Rules.Append("COINS")
            where day.Tries.All(report => report.Orders!.Missed.Contains(rule))
            select $"{rule} ({day.Name})"
        ).ToList();
        Console.WriteLine($"Rules that cannot be kept: {(never.Count == 0 ? "none" : string.Join(", ", never))}.");
        return never.Count == 0;
    }

    static bool PrintErrors(List<DayReport> reports)
    {
        var faults = reports.Where(static report => report.Errors.Length > 0).ToList();
        foreach (var report in faults.Take(10))
            Console.WriteLine($"{report.Cafe} {report.Day} {report.Skill} {report.Luck}: {report.Errors[0]}");
        if (faults.Count > 0)
            Console.WriteLine($"Days with errors: {faults.Count}.");
        return faults.Count == 0;
    }
}
