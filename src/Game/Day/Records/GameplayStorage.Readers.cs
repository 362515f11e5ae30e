using System.Text.Json;

namespace Kettlorum.Game.Day;

/// <summary>
/// Reads a recording. It may come from any source, so missing and damaged entries must not cause errors.
/// </summary>
public sealed partial class GameplayStorage
{
    /// <summary>
    /// Returns null if the text isn't a recording. A serialised outfit is accepted as well, as a
    /// recording without a day.
    /// </summary>
    public static GameplayStorage? Deserialize(string text) => RecordReader.Read<GameplayStorage>(text);

    public GenderId GetGender() => Parser.StringToEnum<GenderId>(gender);

    /// <summary>What the cook wears: the kind and the name of each item.</summary>
    public List<(string Kind, string Name)> GetOutfitSelection() => RecordReader.Pairs(outfit_ids, outfit_selections);

    public List<(string Id, int Level)> GetSpots() => RecordReader.Zip(spot_ids, spot_levels);

    public List<(string Id, int Level)> GetSkills() => RecordReader.Zip(skill_ids, skill_levels);

    public List<(string Id, int Level)> GetOutfitSkills() =>
        RecordReader.Zip(outfitSkillValues_ids, outfitSkillValues_levels);

    public List<(string Id, int Level, int Empower)> GetProducts()
    {
        var levels = RecordReader.Zip(product_ids, product_levels);
        var portions = RecordReader.Zip(product_ids, product_empower_stock);
        return [.. levels.Select((dish, i) => (dish.Item1, dish.Item2, portions[i].Item2))];
    }

    /// <summary>The ids of the three selected power-ups, with "none" for each empty place.</summary>
    public string[] GetPowerUpsSelection()
    {
        Array.Resize(ref powerup_selection, 3);
        for (var i = 0; i < powerup_selection.Length; i++)
            if (string.IsNullOrEmpty(powerup_selection[i]))
                powerup_selection[i] = "none";
        return powerup_selection;
    }

    public List<string> GetActiveModifiers() => active_modifiers;

    public string GetDanceSelection() => dance_selection;

    /// <summary>
    /// The sum of the levels of all machines and other spots, which shows how far the cafe has been upgraded.
    /// Decorations don't count.
    /// </summary>
    public int GetUpgradePoints() =>
        GetSpots()
            .Where(static spot => !spot.Id.StartsWith("Beauty", StringComparison.Ordinal))
            .Sum(static spot => spot.Level);

    public int GetSkillPoints() => GetSkills().Sum(static skill => skill.Level);

    /// <summary>The name of the suit, or empty if none is stored.</summary>
    public string GetOutfitSuit() =>
        GetOutfitSelection()
            .Find(worn =>
                worn.Kind
                == (
                    gender == $"{GenderId.Male}"
                        ? $"{OutfitManager.OutfitId.Suits_Boy}"
                        : $"{OutfitManager.OutfitId.Suits_Girl}"
                )
            )
            .Name
        ?? "";

    public void GetFinalStats(out int cust_attended, out int coin_sale, out int coin_combo, out int coin_tip)
    {
        cust_attended = this.cust_attended;
        coin_sale = this.coin_sale;
        coin_combo = this.coin_combo;
        coin_tip = this.coin_tip;
    }
}

static class RecordReader
{
    internal static T? Read<T>(string text)
        where T : class
    {
        try
        {
            var record = JsonHelper.Parse<T>(text);
            if (Array.Find(typeof(T).GetFields(), field => field.GetValue(record) is null) is { } missing)
                throw new JsonException($"The field '{missing.Name}' is null.");
            return record;
        }
        catch (JsonException fault)
        {
            Log.Warn($"The text isn't a valid {typeof(T).Name} and is ignored: {fault.Message}");
            return null;
        }
    }

    /// <inheritdoc cref="Pairs"/>
    internal static List<(string, int)> Zip(List<string> ids, List<int> values)
    {
        while (ids.Count < values.Count)
            ids.Add("");
        while (values.Count < ids.Count)
            values.Add(0);
        return [.. ids.Zip(values)];
    }

    /// <summary>
    /// Pairs the entries of two lists. If one of them is shorter, it is filled up with empty entries.
    /// </summary>
    internal static List<(string, string)> Pairs(List<string> kinds, List<string> names)
    {
        while (kinds.Count < names.Count)
            kinds.Add("");
        while (names.Count < kinds.Count)
            names.Add("");
        return [.. kinds.Zip(names)];
    }
}
