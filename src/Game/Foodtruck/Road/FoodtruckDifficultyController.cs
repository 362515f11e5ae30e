namespace Kettlorum.Game.Foodtruck;

/// <summary>The road gets harder each time it is begun in a tour, from the first day to the last.</summary>
public sealed class FoodtruckDifficultyController : OnePerGame<FoodtruckDifficultyController>
{
    /// <param name="Key">Of a set from afar.</param>
    sealed record Set(string Name, string Key);

    /// <summary>The sets for players with few stars, more and many.</summary>
    static readonly Set[] sets =
    [
        new("Level 3", "level_difficulty_3_foodtruck_params"),
        new("Level 5", "level_difficulty_5_foodtruck_params"),
        new("Level 7", "level_difficulty_7_foodtruck_params"),
    ];

    /// <summary>Sets that have come from afar already.</summary>
    readonly HashSet<string> loadedRemoteIds = [];

    readonly Dictionary<string, FTRDifficultyDTO[]> data = Read();

    static Dictionary<string, FTRDifficultyDTO[]> Read()
    {
        var table = JsonHelper.Table<Dictionary<string, FTRDifficultyDTO[]>>("foodtruck/difficulty.json");
        return new()
        {
            ["Level 3"] = table["difficultyData3"],
            ["Level 5"] = table["difficultyData5"],
            ["Level 7"] = table["difficultyData7"],
        };
    }

    /// <summary>After the last row, the last one stays.</summary>
    public FTRDifficultyDTO GetData(int index)
    {
        var rows = GetDataByCalibration();
        return rows[Math.Clamp(index, 0, rows.Length - 1)];
    }

    /// <summary>The rows that fit this player.</summary>
    public FTRDifficultyDTO[] GetDataByCalibration()
    {
        var set = sets[Math.Clamp(LevelManagerFoodtruck.instance.GetCalibrationIndex(), 0, sets.Length - 1)];
        LoadRemoteConfig(set);
        return data[set.Name];
    }

    /// <summary>A set from afar comes in place of ours, once. One that cannot be read is tried again.</summary>
    void LoadRemoteConfig(Set set)
    {
        if (loadedRemoteIds.Contains(set.Key) || Tracking.instance.GetRemoteValue(set.Key) is not { Length: > 0 } text)
            return;
        if (JsonHelper.getJsonArray<FTRDifficultyDTO>(text) is not { Length: > 0 } rows)
        {
            Tracking.LogError(new InvalidDataException($"{set.Key} cannot be read"));
            return;
        }
        data[set.Name] = rows;
        loadedRemoteIds.Add(set.Key);
    }

    /// <summary>The set by the name "Level 3", "Level 5" or "Level 7". Null for any other name.</summary>
    public FTRDifficultyDTO[]? GetDifficultData(string id) => data.GetValueOrDefault(id);

    /// <inheritdoc cref="GetDifficultData"/>
    public void SetDifficultData(string id, FTRDifficultyDTO[] data)
    {
        if (this.data.ContainsKey(id))
            this.data[id] = data;
    }

    /// <summary>What changes from the first day of the road (min) to the last (max).</summary>
    public sealed class FTRDifficultyDTO
    {
        public string resetName = "";

        /// <summary>The share of the day that is cut off.</summary>
        public float min_time;
        public float max_time;

        /// <summary>How long guests stay in each mood.</summary>
        public float[] min_patience = new float[4];
        public float[] max_patience = new float[4];

        /// <summary>The chance that a guest orders two dishes.</summary>
        public float min_ppc;
        public float max_ppc;
    }
}
