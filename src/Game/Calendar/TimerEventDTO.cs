namespace Kettlorum.Game.Calendar;

/// <summary>
/// An event with a start and an end, in UTC. Most events come back every year, on the dates in
/// content/timed_events.json.
/// </summary>
public class TimerEventDTO(TimerEvent id, IReadOnlyList<DateTime> window)
{
    public TimerEvent id { get; } = id;
    public DateTime init_event { get; } = window[0];
    public DateTime end_event { get; } = window[1];

    /// <summary>The start and end of the current run, or null while the event is off.</summary>
    private protected (DateTime Start, DateTime End)? Window =>
        init_event <= Clock.UtcNow && Clock.UtcNow <= end_event
            ? (init_event, end_event)
            : YearlySeason
                .Of(id)
                .Select(static season => season.At(Clock.UtcNow))
                .FirstOrDefault(static run => run is not null);

    int SecondsLeft => (int)((Window?.End ?? end_event) - Clock.UtcNow).TotalSeconds;

    public virtual bool IsActive => Window is not null;

    public virtual int GetETA() => Math.Max(0, SecondsLeft);

    /// <summary>Returns true if the event is over, starting one second after its end.</summary>
    public virtual bool IsDatePassed() => SecondsLeft < 0;

    /// <summary>Called when the player sees the event. Some events only start then.</summary>
    public virtual void UnlockOnView() { }

    internal virtual void OnLoadData() { }
}

/// <summary>
/// An event that starts separately for each player, when they first see it. It then lasts its full duration, even if
/// the event's own dates are over by then.
/// </summary>
/// <param name="window">The dates between which it can start.</param>
/// <param name="duration">Seconds that it lasts for a player.</param>
/// <param name="version">Can be increased to let the event start again for players who have already had it.</param>
public sealed class TimerEventOnViewDTO(TimerEvent id, IReadOnlyList<DateTime> window, int duration, int version)
    : TimerEventDTO(id, window)
{
    readonly Moment last_view = new($"%current_time_onView_event%{id}", Moment.LongAgo);
    readonly Saved<int> currentVersion = new($"%current_version_onView_event%{id}", -1);

    public int LastView => last_view.Start;

    public override bool IsActive => GetETA() > 0;

    public override int GetETA() => last_view.SecondsLeft(duration);

    public override bool IsDatePassed() => last_view.Elapsed > duration;

    /// <summary>
    /// Starts the event when the player sees it. This happens only once in each run, so seeing it again doesn't extend
    /// it.
    /// </summary>
    public override void UnlockOnView()
    {
        if (Window is not { } run || IsActive || LastView >= TimeUtils.GetTimerEpoch(run.Start))
            return;
        last_view.Start = TimeUtils.GetTimerEpoch() - 1;
        SaveManager.instance.Save(saveCloud: false, $"{id} seen");
    }

    internal override void OnLoadData()
    {
        if (currentVersion.Value == version)
            return;
        currentVersion.Value = version;
        last_view.Start = Moment.LongAgo;
        SaveManager.instance.Save(saveCloud: false, $"{id} anew");
    }
}
