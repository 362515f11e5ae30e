namespace Kettlorum.Tests;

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
        Assert.All(player.PlayAgain(1), static replay => Assert.True(replay is { IsExact: true, Recorded: > 500 }, $"{replay}"));
        Assert.Empty(player.Game.Errors);
    }
}
