using System.Text.Json;

namespace Kettlorum.Game.Calendar;

/// <summary>What is counted and what it earns: content/missions.json. It is written for one cafe, whose places the season's own takes.</summary>
sealed record MissionTable(MissionTable.Tracker[] Trackers, MissionTable.Row[] Missions)
{
    const StageId WrittenFor = StageId.VAL22;

    internal sealed record Tracker(string TrackId, Dictionary<string, JsonElement>? Parameters = null);

    /// <param name="Level">The number of its chain.</param>
    /// <param name="Sublevel">Its own, as the player reads it.</param>
    /// <param name="Group">Where in the list it stands.</param>
    /// <param name="ObjectiveTarget">How many times.</param>
    /// <param name="RewardValue">Tokens.</param>
    /// <param name="Checksum">What it counts.</param>
    /// <param name="LocTitle">Null for the usual text.</param>
    /// <param name="LocDesc">Null for the usual text.</param>
    /// <param name="CarryOver">What is more than enough counts for the next step.</param>
    /// <param name="Waits">Nothing in the game reports it yet.</param>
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

    /// <param name="Stage">Which.</param>
    /// <param name="Recipes">Three dishes that everybody learns early.</param>
    /// <param name="Machines">Two attractions.</param>
    sealed record Cafe(StageId Stage, string[] Recipes, string[] Machines);

    readonly Cafe[] cafes = Content.Table<Cafe[]>("mission_cafes.json");

    internal static MissionTable Read() => Content.Table<MissionTable>("missions.json");

    string[] Checksums =>
        field ??= Array.ConvertAll(Trackers, static tracker => Build(tracker, static text => text).GetChecksum());

    /// <summary>The place of what a mission counts.</summary>
    internal int TrackerOf(Row mission) =>
        Array.IndexOf(Checksums, mission.Checksum) is >= 0 and var found
            ? found
            : throw new InvalidDataException(
                $"missions.json: mission {mission.Level} counts '{mission.Checksum}', which nothing tracks."
            );

    /// <summary>All that is counted while this is the season's cafe.</summary>
    internal TrackerDTO[] TrackersFor(StageId stage, CalendarSeason? season)
    {
        var written = Find(WrittenFor);
        var own = Find(stage);
        var names = new Dictionary<string, string> { [$"{WrittenFor}"] = $"{stage}" };
        foreach (var (from, to) in written.Recipes.Zip(own.Recipes).Concat(written.Machines.Zip(own.Machines)))
            names[from] = to;
        if (season is not null)
            (names["suit_any_val22_ev"], names["dnc_val22"]) = (
                season.Suits[0].Replace("_boy_", "_any_", StringComparison.Ordinal),
                season.Dance
            );
        return Array.ConvertAll(Trackers, tracker => Build(tracker, text => names.GetValueOrDefault(text, text)));
    }

    Cafe Find(StageId stage) =>
        Array.Find(cafes, cafe => cafe.Stage == stage)
        ?? throw new InvalidDataException($"mission_cafes.json does not know '{stage}'.");

    static TrackerDTO Build(Tracker tracker, Func<string, string> name)
    {
        var parameters = new Parameters();
        foreach (var (key, value) in tracker.Parameters ?? [])
            if (value.ValueKind == JsonValueKind.Number)
                parameters.AddInt(key, value.GetInt32());
            else
                parameters.AddString(key, name(value.GetString() ?? ""));
        return new(tracker.TrackId, parameters);
    }
}
