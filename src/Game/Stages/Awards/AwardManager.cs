namespace Kettlorum.Game.Stages;

/// <summary>
/// Counts what the player does, and gives awards for it. <see cref="AwardTable"/> defines the awards, and the album
/// (<see cref="BookWindow"/>) shows them. Everything that counts towards an award must be reported here exactly once.
/// </summary>
public sealed class AwardManager : OnePerGame<AwardManager>
{
    readonly Dictionary<AwardTrackerId, int> dict_trackers = [];

    /// <summary>When each award was won, by award id. The time is local, in whole seconds since 1970.</summary>
    readonly Saved<Dictionary<string, long>> winTimes = new("award_dates", []);

    /// <summary>
    /// For each badge id, the number of metals (bronze, silver, gold) that the player has already seen in the album.
    /// </summary>
    readonly Saved<Dictionary<string, int>> seen = new("award_seen", []);

    /// <summary>
    /// One tracker for each id. All of them are saved except for None, which counts dishes without an award.
    /// </summary>
    public List<AwardTracker> trackers =
    [
        .. Enum.GetValues<AwardTrackerId>()
            .Union(CafeIds.Achievements)
            .Select(static id => new AwardTracker(id, is_stored: id != AwardTrackerId.None)),
    ];

    public List<AwardDTO> awards = [.. AwardTable.Rows.SelectMany(static row => row.Awards())];

    protected override void InstanceCreated()
    {
        foreach (var (index, tracker) in trackers.Index())
            dict_trackers.Add(tracker.tracker_id, index);
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    /// <summary>Restores the progress of all awards. Awards that were won earlier aren't reported again.</summary>
    void OnLoadData()
    {
        foreach (var award in awards)
            if (FindTracker(award.tracker_id) is { } tracker)
                award.Restart(winTimes.Value.ContainsKey(award.id) ? award.target : tracker.Current);
    }

    /// <param name="track">Not used any more. It was meant for the platform's games service.</param>
    public void AddTrackCurrent(AwardTrackerId id, float value, bool track)
    {
        if (FindTracker(id) is { } tracker)
            UpdateTracker(tracker, tracker.Current + value, track);
        else
            MyLogger.LogWarning($"Dont exist tracker {id}");
    }

    /// <inheritdoc cref="AddTrackCurrent"/>
    public void SetTrackCurrent(AwardTrackerId id, float value, bool track)
    {
        if (FindTracker(id) is { } tracker)
            UpdateTracker(tracker, value, track);
    }

    public AwardTracker? FindTracker(AwardTrackerId id) =>
        dict_trackers.TryGetValue(id, out var index) ? trackers[index] : null;

    public AwardDTO? FindAward(string id) => awards.Find(award => award.id == id);

    /// <summary>
    /// Returns when the award was won, or null if it hasn't been won or was won before the game saved these dates.
    /// </summary>
    public DateTime? WonOn(AwardDTO award) =>
        winTimes.Value.TryGetValue(award.id, out var unixTime) ? TimeUtils.UnixTimeStampToDateTime(unixTime) : null;

    /// <summary>Returns how many of the badge's metals the player has won.</summary>
    public int MetalsOf(AwardTable.Badge badge) =>
        AwardTable.Metals.Count(metal => FindAward($"{badge.Id}_{metal}") is { IsComplete: true });

    /// <summary>Badges of which the player has won a metal that they haven't seen in the album yet.</summary>
    public IEnumerable<AwardTable.Badge> UnseenBadges =>
        AwardTable.Rows.Where(badge => MetalsOf(badge) > seen.Value.GetValueOrDefault(badge.Id));

    /// <summary>Marks all metals that the player has won for this badge as seen.</summary>
    public void MarkSeen(AwardTable.Badge badge) => seen.Change(metals => metals[badge.Id] = MetalsOf(badge));

    void UpdateTracker(AwardTracker tracker, float value, bool track)
    {
        tracker.Current = value;
        foreach (var award in awards)
        {
            if (award.tracker_id != tracker.tracker_id || award.IsComplete)
                continue;
            award.Progress = value / award.target;
            if (award.IsComplete)
                winTimes.Change(dates => dates[award.id] = (long)(Clock.Now - TimeUtils.EpochStart).TotalSeconds);
            GameCenterManager.instance.GC_ReportAward(
                award.id,
                award.android_id,
                award.ios_id,
                award.Progress * 100,
                track
            );
        }
    }
}

/// <summary>
/// A number that awards depend on. It either counts something that the player does, or is their best result.
/// </summary>
/// <param name="current">The value at the start of a new game.</param>
/// <param name="is_stored">If true, the value is saved. Otherwise, it is lost when the game closes.</param>
public sealed class AwardTracker(AwardTrackerId tracker_id, float current = 0, bool is_stored = true)
{
    readonly Saved<float> count = new(is_stored ? $"_{tracker_id}" : "", current);

    public AwardTrackerId tracker_id { get; } = tracker_id;
    public bool is_stored { get; } = is_stored;
    public string SaveId => $"_{tracker_id}";
    public float Current
    {
        get => count.Value;
        set => count.Value = value;
    }
}

/// <summary>An award, which is one metal of a badge: bronze, silver or gold.</summary>
/// <param name="id">The badge and its metal, such as "coffee_silver".</param>
/// <param name="tracker_id">The tracker whose value decides whether the award is won.</param>
/// <param name="target">The value at which the award is won.</param>
public sealed class AwardDTO(string id, AwardTrackerId tracker_id, float target)
{
    float progress;

    public string id { get; } = id;
    public AwardTrackerId tracker_id { get; } = tracker_id;
    public float target { get; } = target;

    /// <summary>
    /// The award's id in the platform's games service. It's the same as <see cref="id"/>, because the only service at
    /// present is the local one.
    /// </summary>
    public string android_id { get; init; } = id;
    public string ios_id { get; init; } = id;

    /// <summary>True once the award is won. It stays won, even if the count goes down later.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Progress towards the award, from 0 to 1.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            IsComplete = value >= 1;
            progress = Math.Min(1, value);
        }
    }

    /// <summary>Updates the progress after a save was loaded.</summary>
    internal void Restart(float current) => Progress = current / target;
}
