/*
 * Compares the first day on which each kind of spot can fail in a cafe and in a food truck, which
 * keeps its own day. Coffee machines, for example, are spared on day 2 but not on day 3.
 */
using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Tests.Machines;

/// <summary>From which day on machines can break.</summary>
public class WearTests : GameRules
{
    [Theory]
    [InlineData("mac", 1, true)]
    [InlineData("MacCoffee", 2, false)]
    [InlineData("MacCoffee", 3, true)]
    [InlineData("Wifi", 1, false)]
    [InlineData("Wifi", 2, true)]
    [InlineData("ArcadeJukebox", 1, true)]
    public void Machine_cannot_break_while_it_is_new(string spot, int day, bool expected)
    {
        Reach(day);
        Assert.Equal(expected, Can_Fail_Spot(spot));
        FoodtruckManager.instance.IsFoodtruck = true;
        LevelManager.instance.Stage = StageId.FTR;
        LevelManagerFoodtruck.instance.day = day;
        Assert.Equal(expected, Can_Fail_Spot(spot));
    }
}
