namespace Kettlorum.Game;

/// <summary>The days of the foodtruck's road. So far there are none.</summary>
public sealed partial class LevelManagerFoodtruck : OnePerGame<LevelManagerFoodtruck>
{
    public int day = 1;

    /// <summary>The furthest day that the player may play.</summary>
    public int DayBest => day;

    /// <summary>Of -1, the current day.</summary>
    public LevelDTOFoodtruck GetLevel(int level) => new(new());

    /// <summary>Which of several sets of days; -1 until one is chosen.</summary>
    public int GetVariantVersion() => -1;
}

/// <summary>A day on the road.</summary>
public sealed partial record LevelDTOFoodtruck(RTFLevelData.RTFLevelDTO level_data);
