namespace Kettlorum.Tools;

/// <summary>Prints a line for each day.</summary>
static class Table
{
    internal static void Print(List<DayReport> reports)
    {
        Console.WriteLine(
            "cafe   day player    guests served money stars targets     seconds idle speed wallet bought"
        );
        foreach (var day in reports)
            Console.WriteLine(Row(day));
        var seconds = reports.Sum(static day => day.Seconds);
        var realSeconds = reports.Sum(static day => day.RealSeconds);
        Console.WriteLine($"Played {seconds / 3600:0.0} hours, {seconds / realSeconds:0} times faster than life.");
    }

    static string Row(DayReport day) =>
        $"{day.Cafe, -6} {day.Day, 3} {day.Skill, -9} {day.Guests, 6} {day.Served, 6} {day.Money, 5} {new string('*', day.Stars), -5} {string.Join('/', day.Targets), -11} "
        + $"{day.Seconds, 7:0} {day.Idle, 3:0%} {day.Seconds / day.RealSeconds, 4:0}x {day.Balance, 6} {string.Join(' ', day.Bought)}{(day.Fault is { } fault ? $" <- {fault}" : "")}";
}
