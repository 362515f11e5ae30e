namespace Kettlorum.Tests.Online;

public class ReplayTests
{
    /// <summary>
    /// In each of these duels, something depends on a hundredth of a second, and the replay runs slightly behind the
    /// recording.
    /// </summary>
    [Theory]
    [InlineData(StageId.France, 3)] // The next order is taken as soon as the guest before is served.
    [InlineData(StageId.XMAS21, 29)] // The cook arrives just as a machine finishes.
    [InlineData(StageId.Korea, 7)] // A machine that breaks on other days.
    public void Replay_of_a_recorded_duel_earns_exactly_the_same_coins(StageId cafe, int seed)
    {
        using var player = new Duelist(cafe, seed);
        Assert.All(
            player.PlayAgain(1),
            static replay => Assert.True(replay is { IsExact: true, Recorded: > 500 }, $"{replay}")
        );
        Assert.Empty(player.Game.Errors);
    }

    [Fact]
    public void Player_whose_recorded_rival_breaks_off_gets_the_fee_back_and_can_report_the_recording()
    {
        using var player = new Duelist(StageId.Usa, 0);
        player.Meet(VS_SaveSystem.MatchDTO.Bot(0), CookSkill.Good);
        var rival = player.Record;
        rival.match_id = "7";
        var baskets = Owned(CurrencyId.Ingredients);
        var nails = Owned(CurrencyId.Nails);
        var end = Time.Now + 60;
        player.Meet(rival, CookSkill.Good, look: () => OmniPlayerVS.FAULTS = Time.Now > end ? 11 : 0);
        var game = player.Game;
        // Whoever breaks off has lost, even with more coins.
        GenericLogic.instance.GetLogicPlayer(OmniPlayerVS.Rival)!.CollectOther(9000);
        game.Tap("ok");
        game.PlayUntil(static () => IsIn("BattleModeResults"), what: "the results");
        game.Play(9);
        Assert.True(ScreenBattleModeResults.instance.LocalIsWinner);
        Assert.Null(Scenes.Find("advert")); // There's no prize that it could double.
        Assert.Equal(
            (baskets + VS_SaveSystem.instance.DuelFee.value, nails),
            (Owned(CurrencyId.Ingredients), Owned(CurrencyId.Nails))
        );
        StartUp.SignIn();
        object? reported = null;
        ((LocalServer)ExternalServices.Current.Server).Functions["reportMatchBM"] = (_, request) =>
        {
            reported = request["match_id"];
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
