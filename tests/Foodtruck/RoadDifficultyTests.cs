using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Tests.Foodtruck;

/// <summary>How hard the days of a road are.</summary>
public class RoadDifficultyTests : GameRules
{
    [Fact]
    public void Road_gets_harder_with_its_days_and_each_time_it_is_started()
    {
        FoodtruckDifficultyController.instance.SetDifficultData(
            "Level 3",
            [
                new(),
                new()
                {
                    min_time = .013f,
                    max_time = .3f,
                    min_patience = [.456f, 1, 1, 1],
                    max_patience = [1, 1, 1, 3],
                    min_ppc = .125f,
                    max_ppc = .5f,
                },
            ]
        );
        var progress = FoodtruckProgressController.instance;
        progress.ConfirmInitPlayRoadEvent();
        Assert.Equal((100, 500), (GameConfigFoodtruck.ApplyLevelTimeDificult(30, 100), Target()));

        progress.ConfirmInitPlayRoadEvent();
        Assert.Equal(
            (99, 70),
            (GameConfigFoodtruck.ApplyLevelTimeDificult(1, 100), GameConfigFoodtruck.ApplyLevelTimeDificult(30, 100))
        );
        // 12.5 dishes count as 12.
        Assert.Equal(10 + 24, Target());
        Assert.Equal([.45f, 1, 1, 1], GameConfigFoodtruck.ApplyPatienceLevelDificult(1));
        Assert.Equal([.87f, .13f], GameConfigFoodtruck.ApplyPpcDificult(1));
    }

    static int Target() =>
        GameConfigFoodtruck.ApplyTargetCoinsDificult(
            sub_t_coins: 10,
            t_coins: 500,
            avg_coins_prod: 4,
            count_customers: 10,
            ppc: .25f,
            rate_sales: .5f
        );
}
