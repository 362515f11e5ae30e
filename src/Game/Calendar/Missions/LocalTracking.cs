namespace Kettlorum.Game.Calendar;

/// <summary>
/// Counts the player's actions for the season's missions. Code in which such an action happens reports it through <see
/// cref="MissionCount"/>. Missions are grouped in chains, and in each chain only the current mission counts (<see
/// cref="MissionGroupDTO"/>).
/// </summary>
public sealed class LocalTracking : OnePerGame<LocalTracking>
{
    /// <summary>Each count has a key: its name, followed by the values of these parameters in this order.</summary>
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

    /// <summary>The season whose suit and dance the missions ask for, or null before a season is known.</summary>
    CalendarSeason? season;

    public LocalTracking() =>
        dict_mission_groups = table
            .Missions.Select(static row => row.Level)
            .Distinct()
            .ToDictionary(static level => level, static level => new MissionGroupDTO(level));

    protected override void Started()
    {
        LoadMissions(StageId.Usa);
        SaveManager.instance.RegisterOnLoadData(static () => instance.LoadSeasonMissions(), priority: 2);
    }

    /// <summary>
    /// Switches the missions to the season's cafe, which changes when the player opens another of the season's cafes.
    /// </summary>
    internal void LoadSeasonMissions() => LoadMissions(GlobalEventConfig.LATEST_SEASON);

    void LoadMissions(StageId newCafe)
    {
        var current = GlobalEventManager.instance.GetEvent()?.Season;
        if ((newCafe, current) == (cafe, season))
            return;
        cafe = newCafe;
        season = current;
        trackers = table.TrackersFor(cafe, season);
        dict_trackers.Clear();
        // If the season's cafe is the diner, two counts can have the same key: one for the season's cafe, and one that
        // is always for the diner. Then the first is used for both.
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

    /// <summary>Builds the key of a count: its name, followed by the values of its parameters.</summary>
    public static string GetChecksum(string track_id, Parameters? parameters = null) =>
        track_id + string.Concat(checksum_params.Select(name => parameters?.GetAsText(name)));

    /// <summary>Adds a value to the count with this key.</summary>
    public static void Register_AddValue(string checksum, float value)
    {
        MyLogger.Log($"AddValue | {checksum} | {value}");
        instance.GetTracker(checksum)?.Register_AddValue((int)value);
    }

    /// <summary>Sets the count with this key to a new total.</summary>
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

    /// <summary>Returns the groups of missions by number. Leaves out groups that the player can't continue.</summary>
    public IReadOnlyDictionary<int, MissionGroupDTO> GetAllMissionGroups() =>
        dict_mission_groups.Where(static group => !group.Value.IsHidden).ToDictionary();

    /// <summary>
    /// How many missions the player has completed, and how many they can complete altogether. Unlike <see
    /// cref="GetAllMissionGroups"/>, this includes the completed missions of groups that the player can't continue.
    /// </summary>
    public (int Done, int All) Count =>
        (
            dict_mission_groups.Values.Sum(static group => group.Done),
            dict_mission_groups.Values.Sum(static group => group.Possible)
        );

    /// <summary>The IDs under which the progress of all missions is saved.</summary>
    internal IEnumerable<string> SaveIds => dict_mission_groups.Values.Select(static group => group.SaveId);

    /// <summary>Called when another season starts, whose missions ask for other dishes and another suit.</summary>
    internal void OnSeasonChanged()
    {
        cafe = StageId.None;
        LoadSeasonMissions();
    }

    /// <summary>
    /// Resets all missions, then reports again what the player has already achieved in the season's cafe.
    /// </summary>
    internal void ResetMissions()
    {
        foreach (var group in dict_mission_groups.Values)
            group.Reset();
        MissionTrackerInGame.ReportCafe(cafe);
    }

    /// <summary>Marks all completed missions as claimed.</summary>
    /// <returns>The number of tokens that the player gets for these missions.</returns>
    internal int ClaimAll() => dict_mission_groups.Values.Sum(static group => group.ClaimAll());
}
