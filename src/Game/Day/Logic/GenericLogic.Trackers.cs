namespace Kettlorum.Game.Day;

/// <remarks>What is counted: seconds, guests who came, guests who were served. Whoever asks for something that the level does not count is ignored.</remarks>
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

    /// <summary>Null where the level does not count it.</summary>
    public TrackerLogic? FindTracker(string id) => dict_trackers.GetValueOrDefault(id);

    public bool CheckTrack(string id) => FindTracker(id) is { IsComplete: true };

    public void SetTrackTarget(string id, float value) => FindTracker(id)?.target = value;

    public void SetTrackActive(string id, bool value) => FindTracker(id)?.is_active = value;

    public void ResetTrack(string id) => FindTracker(id)?.Reset();

    /// <summary>What has reached its target counts no further.</summary>
    public void AddTrackCurrent(string id, float value)
    {
        if (FindTracker(id) is not { is_active: true, IsComplete: false } tracker)
            return;
        tracker.current += value;
        Judge(tracker);
    }

    public void AddTrackTarget(string id, float value)
    {
        if (FindTracker(id) is not { is_active: true } tracker)
            return;
        tracker.target += value;
        Judge(tracker);
    }

    public void SubstractTrackCurrent(string id, float value)
    {
        if (FindTracker(id) is { is_active: true } tracker)
            tracker.current = Math.Max(0, tracker.current - value);
    }

    void Judge(TrackerLogic tracker)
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

    /// <summary>A count is nearly at its target.</summary>
    protected virtual void OnTrackCrisis(TrackerLogic tracker) { }
}
