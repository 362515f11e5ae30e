namespace Kettlorum.Game.Foodtruck;

/// <summary>The days of the truck's road. The files in content/foodtruck use the names of these members.</summary>
public sealed class LevelDataFoodtruck
{
    public StageId stage_id;

    /// <summary>The days, indexed by number. Index 0 is only a placeholder.</summary>
    public LevelDTOFoodtruck[] levels = [];

    internal IEnumerable<LevelDTOFoodtruck> Days => levels.Skip(1);

    public void CheckData()
    {
        foreach (var day in Days)
            day.CheckData();
    }

    /// <summary>Returns a day by number, or null if there is no such day.</summary>
    public LevelDTOFoodtruck? GetLevel(int level)
    {
        if (level > 0 && level < levels.Length)
            return levels[level];
        MyLogger.LogWarning($"The truck's road has no day {level}.");
        return null;
    }

    /// <summary>Copies the values of another table, day by day.</summary>
    public void CreateLevels(LevelDataFoodtruck data)
    {
        foreach (var (own, other) in Days.Zip(data.Days))
            own.CreateLevel(other);
    }

    public void ResetData()
    {
        foreach (var day in Days)
            day.ResetData();
    }
}
