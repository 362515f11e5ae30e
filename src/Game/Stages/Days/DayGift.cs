namespace Kettlorum.Game;

/// <summary>What a day brings: a machine, a recipe, or neither.</summary>
/// <param name="Spot">"MacNone" for none.</param>
/// <param name="Product">"None" for none.</param>
readonly record struct DayGift(string Spot, string Product)
{
    static readonly DayGift Nothing = new("MacNone", "None");

    // Days are those of the cafe, or of the road while the foodtruck is out.
    static bool IsOnTheRoad => GameConfigFoodtruck.IsFoodtruck();
    static LevelManagerFoodtruck Road => LevelManagerFoodtruck.instance;
    static LevelManager.StageDTO? Cafe => LevelManager.instance.GetStage();

    /// <summary>By the number of the day. Day 0 is never played.</summary>
    static IEnumerable<DayGift> Days => IsOnTheRoad ? Road.level_data.levels.Select(Of) : Cafe?.level_data.levels.Select(Of) ?? [];

    internal static IEnumerable<DayGift> OfAllDays => Days.Skip(1);

    internal static IEnumerable<DayGift> OfEarlierDays => Days.Take(IsOnTheRoad ? Road.day : Cafe?.day ?? 0).Skip(1);

    internal static DayGift OfToday => IsOnTheRoad ? Of(Road.GetLevel(-1)) : Cafe?.GetLevel(-1) is { } day ? Of(day) : Nothing;

    static DayGift Of(LevelData.LevelDTO day) => new(day.gift_spot, day.gift_product);
    static DayGift Of(LevelDTOFoodtruck day) => new(day.gift_spot, day.gift_product);
}
