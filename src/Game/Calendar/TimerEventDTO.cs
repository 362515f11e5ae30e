namespace Kettlorum.Game.Calendar;

/// <summary>A time with a first and a last moment, in universal time. Most come back every year, as content/timed_events.json has them.</summary>
public class TimerEventDTO(TimerEvent id, IReadOnlyList<DateTime> window)
{
    public TimerEvent id { get; } = id;
    public DateTime init_event { get; } = window[0];
    public DateTime end_event { get; } = window[1];

    /// <summary>Whenever it is on: from when until when.</summary>
    private protected (DateTime Start, DateTime End)? Window =>
        init_event <= Clock.UtcNow && Clock.UtcNow <= end_event
            ? (init_event, end_event)
            : YearlySeason
                .Of(id)
                .Select(static season => season.At(Clock.UtcNow))
                .FirstOrDefault(static at => at is not null);

    int SecondsLeft => (int)((Window?.End ?? end_event) - Clock.UtcNow).TotalSeconds;

    public virtual bool IsActive => Window is not null;

    public virtual int GetETA() => Math.Max(0, SecondsLeft);

    /// <summary>It ended at least a whole second ago.</summary>
    public virtual bool IsDatePassed() => SecondsLeft < 0;

    /// <summary>The player sees what it is about.</summary>
    public virtual void UnlockOnView() { }

    internal virtual void OnLoadData() { }
}

/// <summary>One that begins for each player when he first sees it, and then lasts its whole time, even beyond its window.</summary>
/// <param name="id">Which.</param>
/// <param name="window">When it can begin.</param>
/// <param name="duration">In seconds.</param>
/// <param name="version">A higher one lets it begin again.</param>
public sealed class TimerEventOnViewDTO(TimerEvent id, IReadOnlyList<DateTime> window, int duration, int version)
    : TimerEventDTO(id, window)
{
    readonly Moment last_view = new($"%current_time_onView_event%{id}", Moment.LongAgo);
    readonly Saved<int> currentVersion = new($"%current_version_onView_event%{id}", -1);

    public int LastView => last_view.Start;

    public override bool IsActive => GetETA() > 0;

    public override int GetETA() => last_view.Left(duration);

    public override bool IsDatePassed() => last_view.Elapsed > duration;

    /// <summary>Begins when the player sees it, once in each window: a second look does not make it longer.</summary>
    public override void UnlockOnView()
    {
        if (Window is not { } open || IsActive || LastView >= TimeUtils.GetTimerEpoch(open.Start))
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
