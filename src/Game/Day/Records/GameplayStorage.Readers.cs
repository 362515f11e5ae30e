using System.Text.Json;

namespace Kettlorum.Game;

/// <summary>What others read in a record. It may come from anywhere, so nothing in it is taken for granted.</summary>
public sealed partial class GameplayStorage
{
    /// <summary>Null when the text is no record. How somebody looks is one, too, though without a day.</summary>
    public static GameplayStorage? Deserialize(string text) => Records.Read<GameplayStorage>(text);

    public GenderId GetGender() => Parser.StringToEnum<GenderId>(gender);

    /// <summary>Kinds of clothes, and what is worn of each.</summary>
    public List<(string Kind, string Name)> GetOutfitSelection() => Records.Pairs(outfit_ids, outfit_selections);
}

/// <summary>What all records have in common when they are read.</summary>
static class Records
{
    internal static T? Read<T>(string text) where T : class
    {
        try
        {
            var record = JsonHelper.Parse<T>(text);
            if (Array.Find(typeof(T).GetFields(), field => field.GetValue(record) is null) is { } missing) throw new JsonException($"'{missing.Name}' is nothing.");
            return record;
        }
        catch (JsonException fault)
        {
            MyLogger.LogWarning($"That is no {typeof(T).Name}: {fault.Message}");
            return null;
        }
    }

    /// <summary>The shorter list is filled up.</summary>
    internal static List<(string, string)> Pairs(List<string> kinds, List<string> names)
    {
        while (kinds.Count < names.Count) kinds.Add("");
        while (names.Count < kinds.Count) names.Add("");
        return [.. kinds.Zip(names)];
    }
}
