namespace Kettlorum.Game.Stages;

/// <summary>
/// Counts what the player does, and gives awards for it: <see cref="AwardTable"/> names them, the album (<see cref="BookWindow"/>) shows them.
/// Whoever sees a deed tells it here, once.
/// </summary>
public sealed class AwardManager : OnePerGame<AwardManager>
{
    readonly Dictionary<AwardTrackerId, int> dict_trackers = [];

    /// <summary>When each award was won, by the clock of <see cref="TimeUtils.GetTimerNow"/>.</summary>
    readonly Saved<Dictionary<string, int>> won = new("award_dates", []);

    /// <summary>Badges that were won and then looked at in the album, by their ids and how many metals they had.</summary>
    readonly Saved<Dictionary<string, int>> seen = new("award_seen", []);

    /// <summary>Dishes that no award knows count for nothing, and nothing is forgotten when the game closes.</summary>
    public List<AwardTracker> trackers =
    [
        .. Enum.GetValues<AwardTrackerId>()
            .Union(CafeIds.Achievements)
            .Select(static id => new AwardTracker(id, is_stored: id != AwardTrackerId.None)),
    ];

    public List<AwardDTO> awards = [.. AwardTable.Rows.SelectMany(static row => row.Awards())];

    protected override void FirstCreated()
    {
        foreach (var (place, tracker) in trackers.Index())
            dict_trackers.Add(tracker.tracker_id, place);
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    /// <summary>What was reached before is known already: nobody is told again.</summary>
    void OnLoadData()
    {
        foreach (var award in awards)
            if (FindTracker(award.tracker_id) is { } tracker)
                award.Restart(won.Value.ContainsKey(award.id) ? award.target : tracker.Current);
    }

    /// <param name="track">For the platform's service, which no longer asks.</param>
    public void AddTrackCurrent(AwardTrackerId id, float value, bool track)
    {
        if (FindTracker(id) is { } tracker)
            Move(tracker, tracker.Current + value, track);
        else
            MyLogger.LogWarning($"Dont exist tracker {id}");
    }

    /// <inheritdoc cref="AddTrackCurrent"/>
    public void SetTrackCurrent(AwardTrackerId id, float value, bool track)
    {
        if (FindTracker(id) is { } tracker)
            Move(tracker, value, track);
    }

    public AwardTracker? FindTracker(AwardTrackerId id) =>
        dict_trackers.TryGetValue(id, out var place) ? trackers[place] : null;

    public AwardDTO? FindAward(string id) => awards.Find(award => award.id == id);

    /// <summary>Null for what was not won yet, or before anybody wrote it down.</summary>
    public DateTime? WonOn(AwardDTO award) =>
        won.Value.TryGetValue(award.id, out var when) ? TimeUtils.UnixTimeStampToDateTime(when) : null;

    /// <summary>Metals of a badge that the player has.</summary>
    public int MetalsOf(AwardTable.Badge badge) =>
        AwardTable.Metals.Count(metal => FindAward($"{badge.Id}_{metal}") is { IsComplete: true });

    /// <summary>Badges with a metal that the player has not seen in his album yet.</summary>
    public IEnumerable<AwardTable.Badge> News =>
        AwardTable.Rows.Where(badge => MetalsOf(badge) > seen.Value.GetValueOrDefault(badge.Id));

    /// <summary>Notes that the player has seen it.</summary>
    public void See(AwardTable.Badge badge) => seen.Change(metals => metals[badge.Id] = MetalsOf(badge));

    void Move(AwardTracker tracker, float value, bool track)
    {
        tracker.Current = value;
        foreach (var award in awards)
        {
            if (award.tracker_id != tracker.tracker_id || award.IsComplete)
                continue;
            award.Progress = value / award.target;
            if (award.IsComplete)
                won.Change(dates => dates[award.id] = TimeUtils.GetTimerNow());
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

/// <summary>One thing that is counted, or the best of it so far.</summary>
/// <param name="tracker_id">What.</param>
/// <param name="current">In a new game.</param>
/// <param name="is_stored">Otherwise it is forgotten when the game closes.</param>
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

/// <summary>Something to be proud of, in one of its metals.</summary>
/// <param name="id">"coffee_silver"</param>
/// <param name="tracker_id">What it follows.</param>
/// <param name="target">How much of that it asks for.</param>
public sealed class AwardDTO(string id, AwardTrackerId tracker_id, float target)
{
    float progress;

    public string id { get; } = id;
    public AwardTrackerId tracker_id { get; } = tracker_id;
    public float target { get; } = target;

    /// <summary>As the platform's service calls it; the one on this machine uses our names.</summary>
    public string android_id { get; init; } = id;
    public string ios_id { get; init; } = id;

    /// <summary>Whether it is won. Once won it stays so, even if what it follows goes back.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>How far the player is, from 0 to 1.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            IsComplete = value >= 1;
            progress = Math.Min(1, value);
        }
    }

    /// <summary>Takes the count of a save that was just loaded.</summary>
    internal void Restart(float current) => Progress = current / target;
}
