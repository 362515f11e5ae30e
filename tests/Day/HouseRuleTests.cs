namespace Kettlorum.Tests;

/// <summary>What is a prank elsewhere is the custom of a house.</summary>
public class HouseRuleTests
{
    static TestGame Open(StageId stage)
    {
        var game = new TestGame(begin: () =>
        {
            TestCafe.Reach(stage, 12);
            HudBalanceMesh.instance.Init();
            Scenes.Load("GameLoader");
        });
        game.AwaitDay();
        return game;
    }

    [Theory]
    [InlineData(StageId.Usa, false)]
    [InlineData(StageId.Valentine21, true)]
    public void Among_the_flowers_the_cook_has_one_hand_for_his_dishes(StageId stage, bool hasFlowers)
    {
        using var game = Open(stage);
        Assert.Equal(hasFlowers, PlayerManager.instance.Player1!.Carry.SingleCarry);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(StageId.Usa, 1, 3, 3)]
    [InlineData(StageId.VAL22, 0, 3, 3)]
    [InlineData(StageId.VAL22, 2, 3, 2)]
    [InlineData(StageId.VAL22, 1, 1, 1)] // The day was won all the same.
    public void In_the_dearest_dining_room_an_angry_guest_costs_a_star(StageId stage, int angry, int earned, int stars)
    {
        using var game = Open(stage);
        var (day, cafe) = ((GameLogic)GenericLogic.instance, LevelManager.instance.GetStage()!);
        var seat = day.logicPlayers[0];
        seat.omniPlayer.AddToStat("cust_raged", angry);
        seat.CollectOther(cafe.GetLevel(-1)!.GetTargets()[earned - 1].target_score);
        day.GameStop("timeout");
        game.PlayUntil(TestGame.Sees<PopupDayCompleted>, what: "the day's result");
        Assert.Equal((stars, stars < earned), (cafe.GetStarsAtLevel(12), game.Sees("one star less")));
    }
}
