namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Adjusts a day to the difficulty of the road, which is defined by <see cref="FoodtruckDifficultyController"/>.
/// </summary>
public static partial class GameConfigFoodtruck
{
    static int Plays => FoodtruckProgressController.instance.getCurrentPlays;
    static FoodtruckDifficultyController.FTRDifficultyDTO Difficulty =>
        FoodtruckDifficultyController.instance.GetData(Plays - 1);

    /// <summary>The day's place on the road, from 0 for the first day to 1 for the last.</summary>
    static float AlongTheRoad(int level) => (level - 1) / (LevelManagerFoodtruck.LastDay - 1f);

    /// <summary>Returns the seconds that the day lasts. On the first road, days aren't shortened.</summary>
    public static float ApplyLevelTimeDificult(int level, float base_time)
    {
        if (Plays < 2)
            return base_time;
        var cut = Difficulty.min_time + AlongTheRoad(level) * (Difficulty.max_time - Difficulty.min_time);
        return MathF.Ceiling((1 - cut) * base_time);
    }

    /// <summary>Returns the day's money target, which depends on what its guests are expected to order.</summary>
    /// <param name="sub_t_coins">The fixed part of the target.</param>
    /// <param name="t_coins">The target on the first road, where nothing is added.</param>
    /// <param name="avg_coins_prod">What a dish earns on average.</param>
    /// <param name="ppc">The probability that a guest orders two dishes.</param>
    /// <param name="rate_sales">The fraction of the expected sales that is added to the fixed part.</param>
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

    /// <summary>Returns the probability of each of the four levels of patience, rounded down to two decimals.</summary>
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

    /// <summary>Returns the probabilities that a guest orders one dish and two dishes.</summary>
    public static float[] ApplyPpcDificult(int level)
    {
        var chance =
            (level - 1) / (LevelManagerFoodtruck.LastDay - 1.0) * (Difficulty.max_ppc - Difficulty.min_ppc)
            + Difficulty.min_ppc;
        var two = (float)Math.Round(chance, 2, MidpointRounding.AwayFromZero);
        return [1 - two, two];
    }
}
