namespace Kettlorum.Game.Calendar;

/// <summary>A time of the year, which comes back every year. Whatever has a date in content has it so.</summary>
/// <param name="From">Its first day: "12-01".</param>
/// <param name="To">Ends it at midnight, maybe in the next year.</param>
sealed record YearlySeason(string From, string To)
{
    /// <summary>Seconds before its end from which on the player is told what he will find again next time.</summary>
    internal const int LastDays = 3 * 86_400;

    /// <summary>One without a 29th of February.</summary>
    const int AnyYear = 2025;

    static readonly PerGame<Dictionary<TimerEvent, YearlySeason[]>> table = new(static () =>
        Content.Table<Dictionary<TimerEvent, YearlySeason[]>>("timed_events.json")
    );

    /// <summary>When a timed event comes back each year. Empty for one that does not.</summary>
    internal static IReadOnlyList<YearlySeason> Of(TimerEvent id) => table.Value.GetValueOrDefault(id, []);

    /// <summary>The first day's month and day.</summary>
    internal (int Month, int Day) First => (Midnight(AnyYear, From).Month, Midnight(AnyYear, From).Day);

    internal TimeSpan Length => EndAfter(Midnight(AnyYear, From)) - Midnight(AnyYear, From);

    /// <summary>From when until when it is on, if it is on at this moment. Null when it is not.</summary>
    internal (DateTime Start, DateTime End)? At(DateTime moment)
    {
        var start = LatestStart(moment);
        var end = EndAfter(start);
        return moment < end ? (start, end) : null;
    }

    internal DateTime LatestStart(DateTime now) => Latest(From, now);

    /// <summary>The end that follows this beginning.</summary>
    internal DateTime EndAfter(DateTime start) =>
        Midnight(start.Year, To) is var end && end > start ? end : Midnight(start.Year + 1, To);

    /// <summary>When the one ends that begins in this year.</summary>
    internal DateTime EndOf(int year) => EndAfter(Midnight(year, From));

    /// <summary>The last time that this day of the year has begun.</summary>
    internal static DateTime Latest(string day, DateTime now) =>
        Midnight(now.Year, day) is var start && start <= now ? start : Midnight(now.Year - 1, day);

    static DateTime Midnight(int year, string day) =>
        new(year, int.Parse(day.AsSpan(0, 2)), int.Parse(day.AsSpan(3)), 0, 0, 0, DateTimeKind.Utc);
}
