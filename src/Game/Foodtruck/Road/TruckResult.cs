namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// What the player gets for winning a day on the road: its money, both as truck coins and as fuel, and the next stop.
/// It's given and saved as soon as the day ends, and shown afterwards, so closing the game loses nothing.
/// </summary>
sealed class TruckResult
{
    static readonly PerGame<TruckResult?> latest = new(static () => null);

    /// <summary>The result of the last day that was won, or null if there was none.</summary>
    internal static TruckResult? Latest => latest.Value;

    internal int Day { get; }
    internal int Score { get; }

    /// <summary>The day's coins, followed by its fuel.</summary>
    internal IReadOnlyList<Prize> Wage { get; }

    TruckResult(int day, int score, IReadOnlyList<Prize> wage)
    {
        Day = day;
        Score = score;
        Wage = wage;
    }

    /// <summary>Pays the player for the day, opens the next one, and saves everything atomically.</summary>
    internal static void PayAndSave(OmniPlayer winner)
    {
        var road = LevelManagerFoodtruck.instance;
        var day = road.Today;
        var result = new TruckResult(
            day.level,
            winner.MoneyGame,
            [.. DayKind.Today.Wage(winner).SelectMany(static sum => Prize.Of(sum))]
        );
        foreach (var prize in result.Wage)
            prize.TryGive();
        FoodtruckProgressController.instance.AddFuelCollection(winner.MoneyGame);
        foreach (var rule in day.GetRules())
            RTFLevelManager.instance.RuleSetVisto(rule);
        RTFLevelManager.instance.RuleSetVisto("COINS");
        road.Day = day.level + 1;
        SaveManager.instance.Save(saveCloud: true, "ftr-day-complete");
        latest.Value = result;
    }
}
