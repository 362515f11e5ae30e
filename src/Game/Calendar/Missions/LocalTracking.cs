namespace Kettlorum.Game.Calendar;

/// <summary>
/// Counts what the player does, for the season's missions. Whoever sees something worth counting reports it over <see cref="MissionCount"/>.
/// Each group of missions is a chain, of which one step counts at a time (<see cref="MissionGroupDTO"/>).
/// </summary>
public sealed class LocalTracking : OnePerGame<LocalTracking>
{
    /// <summary>What a key is made of besides its name, in this order.</summary>
    static readonly string[] checksum_params =
    [
        "stage",
        "level",
        "attempt",
        "ndishes",
        "ncombo",
        "recipe",
        "time",
        "stage0",
        "stage1",
        "npowerups",
        "suit_name",
        "dance_name",
        "ndiff",
        "machine",
    ];

    readonly MissionTable table = MissionTable.Read();
    readonly Dictionary<string, TrackerDTO> dict_trackers = [];
    readonly Dictionary<int, MissionGroupDTO> dict_mission_groups;

    TrackerDTO[] trackers = [];
    StageId cafe = StageId.None;

    /// <summary>Whose suit and dance are asked for; null before a season is known.</summary>
    CalendarSeason? season;

    public LocalTracking() =>
        dict_mission_groups = table
            .Missions.Select(static row => row.Level)
            .Distinct()
            .ToDictionary(static level => level, static level => new MissionGroupDTO(level));

    protected override void Started()
    {
        Follow(StageId.Usa);
        SaveManager.instance.RegisterOnLoadData(static () => instance.FollowSeason(), priority: 2);
    }

    /// <summary>Missions are about the season's cafe, which may be another one since the player has opened it.</summary>
    internal void FollowSeason() => Follow(GlobalEventConfig.LATEST_SEASON);

    void Follow(StageId wanted)
    {
        var current = GlobalEventManager.instance.GetEvent()?.Season;
        if ((wanted, current) == (cafe, season))
            return;
        cafe = wanted;
        season = current;
        trackers = table.TrackersFor(cafe, season);
        dict_trackers.Clear();
        // What is counted of the diner in every season is the same as what is counted of the season's cafe when that is the diner.
        foreach (var tracker in trackers)
            dict_trackers.TryAdd(tracker.GetChecksum(), tracker);
        foreach (var group in dict_mission_groups.Values)
            group.missions.Clear();
        foreach (var row in table.Missions)
        {
            var tracker = dict_trackers[trackers[table.TrackerOf(row)].GetChecksum()];
            var group = dict_mission_groups[row.Level];
            var mission = new MissionDTO(row, tracker);
            tracker.missions.Add(mission);
            group.missions.Add(mission);
            mission.Group = group;
        }
    }

    /// <summary>The name of a count: what is counted, and where.</summary>
    public static string GetChecksum(string track_id, Parameters? parameters = null) =>
        track_id + string.Concat(checksum_params.Select(name => parameters?.Written(name)));

    /// <summary>Notes that something has happened so many times more.</summary>
    public static void Register_AddValue(string checksum, float value)
    {
        MyLogger.Log($"AddValue | {checksum} | {value}");
        instance.GetTracker(checksum)?.Register_AddValue((int)value);
    }

    /// <summary>Sets a count that is known from elsewhere.</summary>
    public static void Register_SetValue(string checksum, float value)
    {
        MyLogger.Log($"SetValue | {checksum} | {value}");
        instance.GetTracker(checksum)?.Register_SetValue((int)value);
    }

    public static bool HasClaimableMissions() =>
        instance.GetAllMissionGroups().Values.Any(static group => group.GetCurrentMission().IsClaimable());

    public List<TrackerDTO> GetTrackersById(string track_id) =>
        [.. trackers.Where(tracker => tracker.track_id == track_id)];

    public TrackerDTO? GetTracker(string checksum) => dict_trackers.GetValueOrDefault(checksum);

    public MissionGroupDTO? GetMissionGroup(int level) => dict_mission_groups.GetValueOrDefault(level);

    /// <summary>The lists of missions by their numbers, but for those that nobody could go on with.</summary>
    public IReadOnlyDictionary<int, MissionGroupDTO> GetAllMissionGroups() =>
        dict_mission_groups.Where(static group => !group.Value.IsHidden).ToDictionary();

    /// <summary>Missions that are done, and all that can be. What is done counts, even if nobody could go on from there.</summary>
    public (int Done, int All) Count =>
        (
            dict_mission_groups.Values.Sum(static group => group.Done),
            dict_mission_groups.Values.Sum(static group => group.Possible)
        );

    /// <summary>The names under which all that was done is saved.</summary>
    internal IEnumerable<string> SaveIds => dict_mission_groups.Values.Select(static group => group.SaveId);

    /// <summary>Another season is on, with dishes and a suit of its own.</summary>
    internal void TurnThePage()
    {
        cafe = StageId.None;
        FollowSeason();
    }

    /// <summary>It has all missions again. What the player has long done in its cafe is done.</summary>
    internal void BeginAnew()
    {
        foreach (var group in dict_mission_groups.Values)
            group.Reset();
        MissionTrackerInGame.ReportCafe(cafe);
    }

    /// <summary>Marks all that is done and was never taken as paid.</summary>
    /// <returns>The tokens for it.</returns>
    internal int TakeAll() => dict_mission_groups.Values.Sum(static group => group.TakeAll());
}
