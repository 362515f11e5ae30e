namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Makes the days harder from the first day of a road to its last. Each further road that the player starts during the
/// same race is harder as a whole.
/// </summary>
public sealed class FoodtruckDifficultyController : OnePerGame<FoodtruckDifficultyController>
{
    /// <param name="Key">The remote configuration key whose value replaces this set.</param>
    sealed record Set(string Name, string Key);

    /// <summary>The sets of difficulty values for players with few, more and many stars.</summary>
    static readonly Set[] sets =
    [
        new("Level 3", "level_difficulty_3_foodtruck_params"),
        new("Level 5", "level_difficulty_5_foodtruck_params"),
        new("Level 7", "level_difficulty_7_foodtruck_params"),
    ];

    /// <summary>Keys of the sets that have already been loaded from remote configuration.</summary>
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

    /// <summary>
    /// Returns the difficulty of a road. The index is 0 for the player's first road in the current race. Roads beyond
    /// the end of the table are as difficult as its last one.
    /// </summary>
    public FTRDifficultyDTO GetData(int index)
    {
        var rows = GetDataByCalibration();
        return rows[Math.Clamp(index, 0, rows.Length - 1)];
    }

    /// <summary>Returns the difficulty of each road, for players with as many stars as this one.</summary>
    public FTRDifficultyDTO[] GetDataByCalibration()
    {
        var set = sets[Math.Clamp(LevelManagerFoodtruck.instance.GetCalibrationIndex(), 0, sets.Length - 1)];
        LoadRemoteConfig(set);
        return data[set.Name];
    }

    /// <summary>
    /// Replaces a set with the one from remote configuration, if there is any. Once this has succeeded, the set is
    /// never replaced again.
    /// </summary>
    void LoadRemoteConfig(Set set)
    {
        if (loadedRemoteIds.Contains(set.Key) || Tracking.instance.GetRemoteValue(set.Key) is not { Length: > 0 } text)
            return;
        if (JsonHelper.getJsonArray<FTRDifficultyDTO>(text) is not { Length: > 0 } rows)
        {
            Tracking.LogError(
                new InvalidDataException(
                    $"{set.Key} in the remote configuration can't be read, so the difficulty stays as it is"
                )
            );
            return;
        }
        data[set.Name] = rows;
        loadedRemoteIds.Add(set.Key);
    }

    /// <summary>Returns the set named "Level 3", "Level 5" or "Level 7", or null for any other name.</summary>
    public FTRDifficultyDTO[]? GetDifficultData(string id) => data.GetValueOrDefault(id);

    /// <summary>Replaces the set with this name. Does nothing if there is none.</summary>
    public void SetDifficultData(string id, FTRDifficultyDTO[] data)
    {
        if (this.data.ContainsKey(id))
            this.data[id] = data;
    }

    /// <summary>Values that change from the first day of the road (min) to the last (max).</summary>
    public sealed class FTRDifficultyDTO
    {
        public string resetName = "";

        /// <summary>The fraction by which the day is shortened.</summary>
        public float min_time;
        public float max_time;

        /// <summary>The probability of each of the four levels of patience, starting with level 1.</summary>
        public float[] min_patience = new float[4];
        public float[] max_patience = new float[4];

        /// <summary>The probability that a guest orders two dishes.</summary>
        public float min_ppc;
        public float max_ppc;
    }
}
