namespace Kettlorum.Engine;

/// <summary>
/// The system clock, for timers that also run while the game is closed. For the time within the game, see <see
/// cref="Time"/>.
/// </summary>
public static class Clock
{
    /// <summary>The clock that is used. Tests and tools replace it with their own.</summary>
    public static TimeProvider Source { get; set; } = TimeProvider.System;

    public static DateTime UtcNow => Source.GetUtcNow().UtcDateTime;

    /// <summary>Local date and time.</summary>
    public static DateTime Now => Source.GetLocalNow().DateTime;

    /// <summary>Unix time, in whole seconds.</summary>
    public static long Epoch => Source.GetUtcNow().ToUnixTimeSeconds();
}

/// <summary>A clock that stands still until it's advanced or set.</summary>
public sealed class ManualClock(DateTimeOffset now) : TimeProvider
{
    DateTimeOffset now = now;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => now;

    public void Advance(TimeSpan time) => now += time;

    public void Set(DateTimeOffset time) => now = time;
}
