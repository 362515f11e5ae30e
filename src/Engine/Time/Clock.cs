namespace Kettlorum.Engine;

/// <summary>The calendar on the wall. Game time is <see cref="Time"/>; this is what timers that run while the game is closed look at.</summary>
public static class Clock
{
    /// <summary>Tests and tools put their own clock here.</summary>
    public static TimeProvider Source { get; set; } = TimeProvider.System;

    public static DateTime UtcNow => Source.GetUtcNow().UtcDateTime;

    /// <summary>The player's own date and time.</summary>
    public static DateTime Now => Source.GetLocalNow().DateTime;

    /// <summary>Whole seconds since 1970.</summary>
    public static long Epoch => Source.GetUtcNow().ToUnixTimeSeconds();
}

/// <summary>A clock that stands still until it is moved.</summary>
public sealed class HandClock(DateTimeOffset now) : TimeProvider
{
    DateTimeOffset now = now;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => now;

    public void Advance(TimeSpan time) => now += time;

    public void Set(DateTimeOffset time) => now = time;
}
