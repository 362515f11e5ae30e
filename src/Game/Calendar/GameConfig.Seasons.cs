namespace Kettlorum.Game.Core;

/// <summary>
/// When each timed event was first held: its start and its end, both at midnight UTC. Later runs are in
/// content/timed_events.json.
/// </summary>
public static partial class GameConfig
{
    public static readonly IReadOnlyList<DateTime> TIMER_HERITANCE_25_EXPIRE = Season("2025-09-15", "2025-10-14");
    public static readonly IReadOnlyList<DateTime> TIMER_SUIZA_EXPIRE = Season("2025-10-31", "2025-11-28");
    public static readonly IReadOnlyList<DateTime> TIMER_XMAS25_EXPIRE = Season("2025-12-01", "2026-01-07");
    public static readonly IReadOnlyList<DateTime> TIMER_LNY26_EXPIRE = Season("2026-02-06", "2026-03-06");
    public static readonly IReadOnlyList<DateTime> TIMER_VALENTINE26_EXPIRE = Season("2026-02-06", "2026-03-06");
    public static readonly IReadOnlyList<DateTime> TIMER_CARNAVAL26_EXPIRE = Season("2026-02-16", "2026-03-16");
    public static readonly IReadOnlyList<DateTime> TIMER_STP26_EXPIRE = Season("2026-03-09", "2026-04-13");
    public static readonly IReadOnlyList<DateTime> TIMER_AF26_EXPIRE = Season("2026-04-01", "2026-04-27");
    public static readonly IReadOnlyList<DateTime> TIMER_PHI_EXPIRE = Season("2026-04-03", "2026-05-04");

    internal static IReadOnlyList<DateTime> Season(string start, string end) => [Midnight(start), Midnight(end)];

    internal static DateTime Midnight(string day) =>
        DateOnly.ParseExact(day, "yyyy-MM-dd").ToDateTime(TimeOnly.MinValue, DateTimeKind.Utc);

    /// <summary>Seconds until the current season ends, or 0 if there is none.</summary>
    public static int GetGlobalEventETA() =>
        GlobalEventManager.instance.GetEvent() is { } season && season.IsAvailable() ? season.SecondsLeft : 0;
}
