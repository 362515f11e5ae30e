namespace Kettlorum.Game.Core;

/// <summary>
/// Moments as whole seconds since 1970, and spans as text. What the game saves counts by the real clock (<see cref="GetTimerEpoch()"/>);
/// what turns over at the player's midnight counts by the clock on the player's wall (<see cref="GetTimerNow"/>).
/// </summary>
public static class TimeUtils
{
    public static readonly DateTime EpochStart = DateTime.UnixEpoch;

    static readonly PerGame<DateTime> m_StartTime = new(static () => Clock.Now);

    /// <summary>Seconds by the local clock since somebody first asked.</summary>
    public static float realtimeSinceStartup
    {
        get
        {
            var start = m_StartTime.Value;
            return (float)(Clock.Now - start).TotalSeconds;
        }
    }

    /// <summary>Ten years.</summary>
    const int LongAgo = 315_360_000;

    /// <summary>
    /// In what is saved, 0 is so long ago that whatever began then is over. A clock with an empty battery begins just there, so for such a clock
    /// the game counts from 1980 on.
    /// </summary>
    public static int GetTimerEpoch()
    {
        var now = GetTimerEpoch(Clock.UtcNow);
        return now < LongAgo ? Math.Max(0, now) + LongAgo : now;
    }

    /// <summary>Takes the date as it reads, whatever zone it was meant for. What does not fit into the number is its last second, in 2038.</summary>
    public static int GetTimerEpoch(DateTime d) =>
        (int)Math.Clamp((d.Ticks - EpochStart.Ticks) / TimeSpan.TicksPerSecond, int.MinValue, int.MaxValue);

    /// <summary>The moment of a date that is kept as ticks, where 0 stands for "never".</summary>
    public static int GetTimerEpoch(long ticks) => ticks == 0 ? 0 : GetTimerEpoch(new DateTime(ticks));

    public static int GetTimerNow() => GetTimerEpoch(Clock.Now);

    /// <summary>When the player's day begins; of another day with <paramref name="extraDays"/>.</summary>
    public static int GetTimerMidnight(int extraDays) => GetTimerEpoch(Clock.Now.Date.AddDays(extraDays));

    public static int GetTimer(int extraDays) => GetTimerEpoch(Clock.Now.AddDays(extraDays));

    public static DateTime UnixTimeStampToDateTime(long s) => EpochStart.AddSeconds(s);

    public static DateTime UnixTimeStampToLocalDateTime(long s) =>
        TimeZoneInfo.ConvertTimeFromUtc(UnixTimeStampToDateTime(s), Clock.Source.LocalTimeZone);

    /// <summary>"02:05". Hours count as minutes.</summary>
    public static string GetNiceTimeMS(float t) => $"{MathF.Floor(t / 60):00}:{MathF.Floor(t % 60):00}";

    /// <summary>"01:02:05"</summary>
    public static string GetNiceTimeHMS(float t)
    {
        var h = MathF.Floor(t / 3600);
        var m = MathF.Floor(t / 60 - h * 60);
        return $"{h:00}:{m:00}:{MathF.Floor(t - h * 3600 - m * 60):00}";
    }

    /// <summary>"01 : 01 : 01 : 01", days first.</summary>
    public static string GetNiceTimeDHMS(float t)
    {
        var span = TimeSpan.FromSeconds(t);
        return $"{span.Days:00} : {span.Hours:00} : {span.Minutes:00} : {span.Seconds:00}";
    }
}
