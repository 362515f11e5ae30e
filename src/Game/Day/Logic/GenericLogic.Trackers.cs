namespace Kettlorum.Game.Day;

/// <remarks>
/// Counts the seconds of the day, the guests who came, the guests who were served, and so on. If the level doesn't have
/// the requested counter, nothing happens.
/// </remarks>
public abstract partial class GenericLogic
{
    public TrackerLogic[] trackers = [];

    readonly Dictionary<string, TrackerLogic> dict_trackers = [];

    void InitTrackers()
    {
        foreach (var tracker in trackers)
        {
            tracker.Init();
            dict_trackers.Add(tracker.id, tracker);
        }
    }

    /// <summary>Returns null if the level doesn't have this counter.</summary>
    public TrackerLogic? FindTracker(string id) => dict_trackers.GetValueOrDefault(id);

    public bool CheckTrack(string id) => FindTracker(id) is { IsComplete: true };

    public void SetTrackTarget(string id, float value) => FindTracker(id)?.target = value;

    public void SetTrackActive(string id, bool value) => FindTracker(id)?.is_active = value;

    public void ResetTrack(string id) => FindTracker(id)?.Reset();

    /// <summary>Adds to a counter, unless it has already reached its target.</summary>
    public void AddTrackCurrent(string id, float value)
    {
        if (FindTracker(id) is not { is_active: true, IsComplete: false } tracker)
            return;
        tracker.current += value;
        CheckTarget(tracker);
    }

    public void AddTrackTarget(string id, float value)
    {
        if (FindTracker(id) is not { is_active: true } tracker)
            return;
        tracker.target += value;
        CheckTarget(tracker);
    }

    public void SubstractTrackCurrent(string id, float value)
    {
        if (FindTracker(id) is { is_active: true } tracker)
            tracker.current = Math.Max(0, tracker.current - value);
    }

    void CheckTarget(TrackerLogic tracker)
    {
        if (tracker.EntersCrisis())
        {
            tracker.flag_crisis = false;
            OnTrackCrisis(tracker);
        }
        if (tracker is { IsComplete: true, trigger_id: not "" })
            OnTrackComplete(tracker);
    }

    protected virtual void OnTrackComplete(TrackerLogic tracker) { }

    /// <summary>Called when a counter has nearly reached its target.</summary>
    protected virtual void OnTrackCrisis(TrackerLogic tracker) { }
}
