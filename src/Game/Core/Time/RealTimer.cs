namespace Kettlorum.Game.Core;

/// <summary>
/// Drives everything that depends on the system clock, such as events, refills and offers. About once per second of
/// game time, it reads the clock and raises <see cref="onTick"/>.
/// </summary>
public sealed class RealTimer : OnePerGame<RealTimer>
{
    /// <summary>
    /// Each <see cref="Moment"/> that was moved because the system clock had been set back, with its original time and
    /// its new one.
    /// </summary>
    readonly Saved<Dictionary<string, int[]>> moved = new("moments_moved", []);

    int curr_time;
    float acum;

    /// <summary>The time of the last tick, in seconds since 1970. It doesn't change while the game is paused.</summary>
    public int CurrTime => curr_time;

    public event Action? onTick;

    protected override void InstanceCreated() => curr_time = TimeUtils.GetTimerEpoch();

    protected override void Step()
    {
        acum += Time.Delta;
        if (acum < 1)
            return;
        // Whatever exceeds a second is dropped. That does no harm, because nothing counts the ticks to measure time.
        acum = 0;
        curr_time = TimeUtils.GetTimerEpoch();
        Moment.CorrectForClockChange(curr_time, moved);
        onTick.Raise();
    }
}
