namespace Kettlorum.Game;

/// <summary>The days of the foodtruck's road. So far there are none.</summary>
public sealed class LevelManagerFoodtruck : OnePerGame<LevelManagerFoodtruck>
{
    public int day = 1;
    public LevelDataFoodtruck level_data = new([]);

    /// <summary>The furthest day that the player may play.</summary>
    public int DayBest => day;

    /// <summary>Of -1, the current day.</summary>
    public LevelDTOFoodtruck GetLevel(int level) => new(new());

    public LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig() => new(0, 0, [1, 0], 1, [1], [1]);

    /// <summary>Tunes the days anew.</summary>
    public void RefreshLevels() { }

    /// <summary>Which of several sets of days; -1 until one is chosen.</summary>
    public int GetVariantVersion() => -1;
}

/// <param name="levels">By the number of the day. Day 0 is never played.</param>
public sealed record LevelDataFoodtruck(LevelDTOFoodtruck[] levels);

/// <summary>A day on the road.</summary>
public sealed record LevelDTOFoodtruck(RTFLevelData.RTFLevelDTO level_data)
{
    /// <summary>The machine and the recipe that the day brings.</summary>
    public string gift_spot = "MacNone", gift_product = "None";
}
