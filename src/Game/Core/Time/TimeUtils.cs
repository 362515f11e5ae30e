namespace Kettlorum.Game.Core;

/// <summary>
/// Converts points in time to whole seconds since 1970, and durations to text. What the game saves is measured in UTC
/// (<see cref="GetTimerEpoch()"/>). What changes at the player's midnight is measured in local time (<see
/// cref="GetTimerNow"/>).
/// </summary>
public static class TimeUtils
{
    public static readonly DateTime EpochStart = DateTime.UnixEpoch;

    static readonly PerGame<DateTime> m_StartTime = new(static () => Clock.Now);

    /// <summary>Seconds since this property was first read, measured in local time.</summary>
    public static float realtimeSinceStartup
    {
        get
        {
            var start = m_StartTime.Value;
            return (float)(Clock.Now - start).TotalSeconds;
        }
    }

    /// <summary>Ten years, in seconds.</summary>
    const int LongAgo = 315_360_000;

    /// <summary>
    /// Returns the present time in seconds since 1970. If the battery of the system clock is empty, the clock starts at
    /// 0. In saves, 0 means "long ago", so such times are moved to 1980.
    /// </summary>
    public static int GetTimerEpoch()
    {
        var now = GetTimerEpoch(Clock.UtcNow);
        return now < LongAgo ? Math.Max(0, now) + LongAgo : now;
    }

    /// <summary>
    /// About fifty years, in seconds. An int can only count to January 2038, so the count then goes back by this much.
    /// For the rest of the game, that's a system clock that was set back, which <see cref="Moment"/> can handle. These
    /// are whole days, so that days still begin at midnight.
    /// </summary>
    const long FiftyYears = 18_262L * 86_400;

    /// <summary>
    /// Converts a date without regard to its time zone. This is for measuring time. Don't store dates that the player
    /// will see in this way, because those after January 2038 can't be converted back.
    /// </summary>
    public static int GetTimerEpoch(DateTime d)
    {
        var seconds = (d.Ticks - EpochStart.Ticks) / TimeSpan.TicksPerSecond;
        return (int)Math.Clamp(seconds > int.MaxValue ? seconds - FiftyYears : seconds, int.MinValue, int.MaxValue);
    }

    /// <summary>Converts a date that is saved as ticks, where 0 means never.</summary>
    public static int GetTimerEpoch(long ticks) => ticks == 0 ? 0 : GetTimerEpoch(new DateTime(ticks));

    public static int GetTimerNow() => GetTimerEpoch(Clock.Now);

    /// <summary>
    /// Returns the last midnight in local time, or one that is <paramref name="extraDays"/> days later.
    /// </summary>
    public static int GetTimerMidnight(int extraDays) => GetTimerEpoch(Clock.Now.Date.AddDays(extraDays));

    public static int GetTimer(int extraDays) => GetTimerEpoch(Clock.Now.AddDays(extraDays));

    public static DateTime UnixTimeStampToDateTime(long s) => EpochStart.AddSeconds(s);

    public static DateTime UnixTimeStampToLocalDateTime(long s) =>
        TimeZoneInfo.ConvertTimeFromUtc(UnixTimeStampToDateTime(s), Clock.Source.LocalTimeZone);

    /// <summary>Formats seconds as minutes and seconds, such as "02:05". Hours are converted to minutes.</summary>
    public static string GetNiceTimeMS(float t) => $"{MathF.Floor(t / 60):00}:{MathF.Floor(t % 60):00}";

    /// <summary>Formats seconds as hours, minutes and seconds, such as "01:02:05".</summary>
    public static string GetNiceTimeHMS(float t)
    {
        var h = MathF.Floor(t / 3600);
        var m = MathF.Floor(t / 60 - h * 60);
        return $"{h:00}:{m:00}:{MathF.Floor(t - h * 3600 - m * 60):00}";
    }

    /// <summary>Formats seconds as days, hours, minutes and seconds, such as "01 : 01 : 01 : 01".</summary>
    public static string GetNiceTimeDHMS(float t)
    {
        var span = TimeSpan.FromSeconds(t);
        return $"{span.Days:00} : {span.Hours:00} : {span.Minutes:00} : {span.Seconds:00}";
    }
}
