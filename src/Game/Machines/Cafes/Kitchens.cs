using System.Text.Json;

namespace Kettlorum.Game.Machines;

/// <summary>The cafes that can be played.</summary>
public static class Kitchens
{
    public static IReadOnlyList<StageId> All => all.Value;

    static readonly PerGame<StageId[]> all = new(static () => [.. CafeTable.All.Select(static cafe => cafe.Stage)]);

    /// <summary>
    /// Once the tables of spots and dishes are read: those of which nothing is damaged or forgotten. The others stay closed, and the message says which
    /// file does not know them.
    /// </summary>
    internal static IEnumerable<StageId> Whole => All.Where(HasFiles).Except(Tables.SelectMany(Forgotten));

    /// <summary>The folders in each of which a cafe has a file of its own.</summary>
    static readonly string[] folders = ["spots", "dishes", "days", "lessons"];

    /// <summary>The tables in each of which a cafe has a row. docs/add.md tells what to write there.</summary>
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
                && Content.Try(
                    file,
                    static name =>
                        Content.Has(name)
                            ? name
                            : throw new FileNotFoundException($"{name} is missing, so its cafe stays closed.")
                )
                    is not null
            );

    /// <summary>A table that is damaged as a whole closes nothing: whoever needs it says so.</summary>
    static List<StageId> Forgotten(string table)
    {
        List<StageId> forgotten = [];
        Content.Try(
            table,
            name =>
            {
                var known = Content.Once(name, CafesIn);
                forgotten.AddRange(All.Where(cafe => !known.Contains(cafe)));
                return forgotten.Count == 0
                    ? known
                    : throw new InvalidDataException(
                        $"{name} has no row for {string.Join(", ", forgotten)}, which stays closed."
                    );
            }
        );
        return forgotten;
    }

    static HashSet<StageId> CafesIn(string table)
    {
        var text = Content.Text(table);
        Content.Parse<JsonElement>(text, table);
        return [.. Enum.GetValues<StageId>().Where(cafe => text.Contains($"\"{cafe}\""))];
    }
}
