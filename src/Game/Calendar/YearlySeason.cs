namespace Kettlorum.Game.Calendar;

/// <summary>A period that comes back every year. All yearly dates in content have this form.</summary>
/// <param name="From">The first day, as month and day: "12-01".</param>
/// <param name="To">The period ends when this day begins, possibly in the next year.</param>
sealed record YearlySeason(string From, string To)
{
    /// <summary>
    /// The length of an event's last days, in seconds. During that time, the player is told what they will keep until
    /// the event comes back.
    /// </summary>
    internal const int LastDays = 3 * 86_400;

    /// <summary>
    /// A year for calculations with dates that don't have one. It could be any year that isn't a leap year.
    /// </summary>
    const int AnyYear = 2025;

    static readonly PerGame<Dictionary<TimerEvent, YearlySeason[]>> table = new(static () =>
        Content.Table<Dictionary<TimerEvent, YearlySeason[]>>("timed_events.json")
    );

    /// <summary>The yearly dates of a timed event. Empty if it doesn't come back.</summary>
    internal static IReadOnlyList<YearlySeason> Of(TimerEvent id) => table.Value.GetValueOrDefault(id, []);

    /// <summary>Month and day of the first day.</summary>
    internal (int Month, int Day) First => (Midnight(AnyYear, From).Month, Midnight(AnyYear, From).Day);

    internal TimeSpan Length => EndAfter(Midnight(AnyYear, From)) - Midnight(AnyYear, From);

    /// <summary>The start and end of the run that includes the given moment, or null if there is none.</summary>
    internal (DateTime Start, DateTime End)? At(DateTime moment)
    {
        var start = LatestStart(moment);
        var end = EndAfter(start);
        return moment < end ? (start, end) : null;
    }

    internal DateTime LatestStart(DateTime now) => Latest(From, now);

    /// <summary>The end of the period that starts at the given moment.</summary>
    internal DateTime EndAfter(DateTime start) =>
        Midnight(start.Year, To) is var end && end > start ? end : Midnight(start.Year + 1, To);

    /// <summary>The end of the period that starts in the given year.</summary>
    internal DateTime EndOf(int year) => EndAfter(Midnight(year, From));

    /// <summary>Returns when the given day of the year last began.</summary>
    internal static DateTime Latest(string day, DateTime now) =>
        Midnight(now.Year, day) is var start && start <= now ? start : Midnight(now.Year - 1, day);

    static DateTime Midnight(int year, string day) =>
        new(year, int.Parse(day.AsSpan(0, 2)), int.Parse(day.AsSpan(3)), 0, 0, 0, DateTimeKind.Utc);
}
