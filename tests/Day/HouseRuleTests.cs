namespace Kettlorum.Tests.Day;

/// <summary>Rules that some cafes have every day, and that are pranks in others.</summary>
public class HouseRuleTests
{
    static TestGame Open(StageId stage)
    {
        var game = new TestGame(begin: () =>
        {
            TestCafe.StartAtDay(stage, 12);
            HudBalanceMesh.instance.Init();
            Scenes.Load("GameLoader");
        });
        game.AwaitDay();
        return game;
    }

    [Theory]
    [InlineData(StageId.Usa, false)]
    [InlineData(StageId.Valentine21, true)]
    public void In_Valentine21_the_cook_has_only_one_hand_for_dishes_and_guests_wait_less_long(
        StageId stage,
        bool hasFlowers
    )
    {
        using var game = Open(stage);
        Assert.Equal(hasFlowers, PlayerManager.instance.Player1!.Carry.SingleCarry);
        Assert.Equal(hasFlowers, CustomerManager.instance.GetConsumerCommander("Customer_Consumer")!.Patience < 30);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(StageId.Usa, 1, 0, 3, 3, "")]
    [InlineData(StageId.VAL22, 0, 0, 3, 3, "")]
    [InlineData(StageId.VAL22, 2, 1, 3, 2, "one star less")]
    [InlineData(StageId.VAL22, 1, 1, 3, 3, "saved the star")]
    [InlineData(StageId.VAL22, 1, 0, 1, 1, "")] // A single star can't be lost, because the day was won.
    public void Angry_guest_in_VAL22_costs_a_star_unless_a_golden_steak_was_served(
        StageId stage,
        int angry,
        int steaks,
        int earned,
        int stars,
        string message
    )
    {
        using var game = Open(stage);
        var day = (GameLogic)GenericLogic.instance;
        var cafe = LevelManager.instance.GetStage()!;
        var seat = day.logicPlayers[0];
        seat.omniPlayer.AddToStat("cust_raged", angry);
        for (var i = 0; i < steaks; i++)
            seat.CollectDesk(i, ["gold_tomah_VAL22"], null);
        seat.CollectOther(cafe.GetLevel(-1)!.GetTargets()[earned - 1].target_score);
        day.GameStop("timeout");
        game.PlayUntil(TestGame.Sees<PopupDayCompleted>, what: "the day's result");
        Assert.Equal(stars, cafe.GetStarsAtLevel(12));
        Assert.All(
            (string[])["one star less", "saved the star"],
            text => Assert.Equal(text == message, game.Sees(text))
        );
    }
}
