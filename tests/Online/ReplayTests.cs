namespace Kettlorum.Tests.Online;

public class ReplayTests
{
    /// <summary>In each of these something happens within a hundredth of a second, and the recording comes a little later.</summary>
    [Theory]
    [InlineData(StageId.France, 3)] // The next guest is asked as soon as the one before has got his dish.
    [InlineData(StageId.XMAS21, 29)] // The cook comes just as a machine is done.
    [InlineData(StageId.Korea, 7)] // A machine that breaks in other days.
    public void A_recorded_duel_is_played_again_to_the_coin(StageId cafe, int luck)
    {
        using var player = new Duelist(cafe, luck);
        Assert.All(
            player.PlayAgain(1),
            static replay => Assert.True(replay is { IsExact: true, Recorded: > 500 }, $"{replay}")
        );
        Assert.Empty(player.Game.Errors);
    }

    [Fact]
    public void Who_is_left_alone_gets_his_fee_back_and_can_report_the_record()
    {
        using var player = new Duelist(StageId.Usa, 0);
        player.Meet(VS_SaveSystem.MatchDTO.Bot(0), CookSkill.Good);
        var rival = player.Record;
        rival.match_id = "7";
        var (baskets, nails, end) = (Owned(CurrencyId.Ingredients), Owned(CurrencyId.Nails), Time.Now + 60);
        player.Meet(rival, CookSkill.Good, look: () => OmniPlayerVS.FAULTS = Time.Now > end ? 11 : 0);
        var game = player.Game;
        game.Tap("ok");
        game.PlayUntil(static () => IsIn("BattleModeResults"), what: "the results");
        game.Play(9);
        Assert.Equal(
            (baskets + VS_SaveSystem.instance.DuelFee.value, nails),
            (Owned(CurrencyId.Ingredients), Owned(CurrencyId.Nails))
        );
        StartUp.SignIn();
        object? reported = null;
        ((LocalServer)OutsideWorld.Now.Server).Functions["reportMatchBM"] = (_, asked) =>
        {
            reported = asked["match_id"];
            return null;
        };
        game.Tap("report");
        game.Play(1);
        game.Tap("yes");
        game.Play(1);
        Assert.Equal(("7", false), (reported, game.CanTap("report")));
        Assert.Empty(game.Errors);
    }
}
