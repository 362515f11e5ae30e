namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The road gets harder from its first day to its thirtieth, and harder still each time it is begun again in the same tour.
/// </summary>
public static partial class GameConfigFoodtruck
{
    static int Plays => FoodtruckProgressController.instance.getCurrentPlays;
    static FoodtruckDifficultyController.FTRDifficultyDTO Difficulty =>
        FoodtruckDifficultyController.instance.GetData(Plays - 1);

    /// <summary>0 on the first day, 1 on the last.</summary>
    static float AlongTheRoad(int level) => (level - 1) / (LevelManagerFoodtruck.LastDay - 1f);

    /// <summary>Seconds that the day lasts. The first time on the road, all of them.</summary>
    public static float ApplyLevelTimeDificult(int level, float base_time)
    {
        if (Plays < 2)
            return base_time;
        var cut = Difficulty.min_time + AlongTheRoad(level) * (Difficulty.max_time - Difficulty.min_time);
        return MathF.Ceiling((1 - cut) * base_time);
    }

    /// <summary>Coins to be earned, by what the day's guests will order.</summary>
    /// <param name="sub_t_coins">Asked for in any case.</param>
    /// <param name="t_coins">Asked for the first time on the road.</param>
    /// <param name="avg_coins_prod">What a dish brings.</param>
    /// <param name="count_customers">How many guests come.</param>
    /// <param name="ppc">The chance that one orders two dishes.</param>
    /// <param name="rate_sales">The share of all sales that is asked for.</param>
    public static int ApplyTargetCoinsDificult(
        int sub_t_coins,
        int t_coins,
        float avg_coins_prod,
        int count_customers,
        float ppc,
        float rate_sales
    )
    {
        if (Plays < 2)
            return t_coins;
        var total_products = MathF.Round(ppc * count_customers * 2 + (1 - ppc) * count_customers);
        var max_sales = total_products * avg_coins_prod;
        return sub_t_coins + (int)MathF.Floor(max_sales * rate_sales);
    }

    /// <summary>How long guests stay in each of their four moods, to the hundredth below.</summary>
    public static float[] ApplyPatienceLevelDificult(int level)
    {
        var difficulty = Difficulty;
        return
        [
            .. difficulty.min_patience.Zip(
                difficulty.max_patience,
                (min, max) => MathF.Truncate((min + AlongTheRoad(level) * (max - min)) * 100) / 100
            ),
        ];
    }

    /// <summary>The chances that a guest orders one dish, and two.</summary>
    public static float[] ApplyPpcDificult(int level)
    {
        var chance =
            (level - 1) / (LevelManagerFoodtruck.LastDay - 1.0) * (Difficulty.max_ppc - Difficulty.min_ppc)
            + Difficulty.min_ppc;
        var two = (float)Math.Round(chance, 2, MidpointRounding.AwayFromZero);
        return [1 - two, two];
    }
}
