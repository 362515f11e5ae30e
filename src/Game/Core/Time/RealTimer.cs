namespace Kettlorum.Game.Core;

/// <summary>
/// The beat of everything that is timed by the calendar: events, refills, offers. About once a second of game time it looks at the
/// clock on the wall and tells its followers.
/// </summary>
public sealed class RealTimer : OnePerGame<RealTimer>
{
    /// <summary>Each <see cref="Moment"/> that was moved when the clock went back: from where, and where to.</summary>
    readonly Saved<Dictionary<string, int[]>> moved = new("moments_moved", []);

    int curr_time;
    float acum;

    /// <summary>Seconds since 1970 at the last tick. It stands still while the game does.</summary>
    public int CurrTime => curr_time;

    public event Action? onTick;

    protected override void FirstCreated() => curr_time = TimeUtils.GetTimerEpoch();

    protected override void Step()
    {
        acum += Time.Delta;
        if (acum < 1)
            return;
        // What is over a second is dropped: followers count by the clock, not by ticks.
        acum = 0;
        curr_time = TimeUtils.GetTimerEpoch();
        Moment.FollowClock(curr_time, moved);
        onTick.TellEach();
    }
}
