using System.Text.Json;

namespace Kettlorum.Game.Calendar;

/// <summary>
/// The missions in content/missions.json, and what they count. The file is written for one cafe, which is replaced by
/// the cafe of the current season.
/// </summary>
sealed record MissionTable(MissionTable.Tracker[] Trackers, MissionTable.Row[] Missions)
{
    const StageId TemplateCafe = StageId.VAL22;

    internal sealed record Tracker(string TrackId, Dictionary<string, JsonElement>? Parameters = null);

    /// <param name="Level">The number of the group.</param>
    /// <param name="Sublevel">The number of the step, as shown to the player.</param>
    /// <param name="Group">The section of the mission list.</param>
    /// <param name="ObjectiveTarget">How many times it has to be done.</param>
    /// <param name="RewardValue">The number of tokens that the player gets for it.</param>
    /// <param name="Checksum">The key of the count.</param>
    /// <param name="LocTitle">Text ID, or null for the default text.</param>
    /// <param name="LocDesc">Text ID, or null for the default text.</param>
    /// <param name="CarryOver">If true, progress beyond the target counts towards the next step.</param>
    /// <param name="Waits">If true, nothing in the game reports yet what the mission counts.</param>
    internal sealed record Row(
        int Level,
        int Sublevel,
        string Group,
        int ObjectiveTarget,
        int RewardValue,
        string Checksum,
        string? LocTitle = null,
        string? LocDesc = null,
        bool CarryOver = false,
        bool Waits = false
    );

    /// <param name="Recipes">Three dishes that every player learns early.</param>
    /// <param name="Machines">Two of the cafe's attractions, such as the jukebox.</param>
    sealed record Cafe(StageId Stage, string[] Recipes, string[] Machines);

    readonly Cafe[] cafes = Content.Table<Cafe[]>("mission_cafes.json");

    internal static MissionTable Read() => Content.Table<MissionTable>("missions.json");

    string[] Checksums =>
        field ??= Array.ConvertAll(Trackers, static tracker => Build(tracker, static text => text).GetChecksum());

    /// <summary>The index in <see cref="Trackers"/> of what a mission counts.</summary>
    internal int TrackerOf(Row mission) =>
        Array.IndexOf(Checksums, mission.Checksum) is >= 0 and var index
            ? index
            : throw new InvalidDataException(
                $"missions.json: mission {mission.Level} uses the unknown count '{mission.Checksum}'."
            );

    /// <summary>
    /// Returns everything that missions count. The cafe, dishes, attractions, suit and dance that the file names are
    /// replaced by those of the season.
    /// </summary>
    internal TrackerDTO[] TrackersFor(StageId stage, CalendarSeason? season)
    {
        var template = Find(TemplateCafe);
        var target = Find(stage);
        var names = new Dictionary<string, string> { [$"{TemplateCafe}"] = $"{stage}" };
        foreach (var (from, to) in template.Recipes.Zip(target.Recipes).Concat(template.Machines.Zip(target.Machines)))
            names[from] = to;
        if (season is not null)
        {
            names["suit_any_val22_ev"] = season.Suits[0].Replace("_boy_", "_any_", StringComparison.Ordinal);
            names["dnc_val22"] = season.Dance;
        }
        return Array.ConvertAll(Trackers, tracker => Build(tracker, text => names.GetValueOrDefault(text, text)));
    }

    Cafe Find(StageId stage) =>
        Array.Find(cafes, cafe => cafe.Stage == stage)
        ?? throw new InvalidDataException($"mission_cafes.json has no entry for '{stage}'.");

    static TrackerDTO Build(Tracker tracker, Func<string, string> replaceName)
    {
        var parameters = new Parameters();
        foreach (var (key, value) in tracker.Parameters ?? [])
            if (value.ValueKind == JsonValueKind.Number)
                parameters.AddInt(key, value.GetInt32());
            else
                parameters.AddString(key, replaceName(value.GetString() ?? ""));
        return new(tracker.TrackId, parameters);
    }
}
