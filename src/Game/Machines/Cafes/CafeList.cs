using System.Text.Json;

namespace Kettlorum.Game.Machines;

/// <summary>The list of all cafes, and of those that can be played.</summary>
public static class CafeList
{
    public static IReadOnlyList<StageId> All => all.Value;

    static readonly PerGame<StageId[]> all = new(static () => [.. CafeTable.All.Select(static cafe => cafe.Stage)]);

    /// <summary>
    /// The cafes that can be played. If one of a cafe's files or table rows is missing or damaged, the cafe stays
    /// closed, and an error message names the file that has to be fixed. Read the spots and dishes first, because
    /// damage is only noticed when a file is read.
    /// </summary>
    internal static IEnumerable<StageId> Playable => All.Where(HasFiles).Except(Tables.SelectMany(MissingFrom));

    /// <summary>The folders in which each cafe has a file of its own.</summary>
    static readonly string[] folders = ["spots", "dishes", "days", "lessons"];

    /// <summary>The tables in which each cafe has a row. docs/add.md explains what to write there.</summary>
    public static readonly IReadOnlyList<string> Tables =
    [
        "stages.json",
        "map.json",
        "fame_roads.json",
        "spots/common.json",
        "advice.json",
        "burning.json",
        "chests.json",
        "decorations.json",
        "local_events.json",
        "looks.json",
        "mission_cafes.json",
        "neighbours.json",
        "spices.json",
        "sound/cafes.json",
    ];

    static bool HasFiles(StageId cafe) =>
        folders
            .Select(folder => $"{folder}/{cafe}.json".ToLowerInvariant())
            .All(static file =>
                !Content.IsBroken(file)
                && Content.TryRead(
                    file,
                    static name =>
                        Content.Has(name)
                            ? name
                            : throw new FileNotFoundException($"{name} is missing, so its cafe stays closed.")
                )
                    is not null
            );

    /// <summary>
    /// Returns the cafes that have no row in this table. If the whole table is damaged, returns none, so that no cafe
    /// is closed. The code that needs the table reports that error.
    /// </summary>
    static List<StageId> MissingFrom(string table)
    {
        List<StageId> missing = [];
        Content.TryRead(
            table,
            name =>
            {
                var listed = Content.GetCached(name, CafesIn);
                missing.AddRange(All.Where(cafe => !listed.Contains(cafe)));
                return missing.Count == 0
                    ? listed
                    : throw new InvalidDataException(
                        $"{name} has no row for {string.Join(", ", missing)}. A cafe without a row stays closed."
                    );
            }
        );
        return missing;
    }

    static HashSet<StageId> CafesIn(string table)
    {
        var text = Content.Text(table);
        Content.Parse<JsonElement>(text, table);
        return [.. Enum.GetValues<StageId>().Where(cafe => text.Contains($"\"{cafe}\""))];
    }
}
