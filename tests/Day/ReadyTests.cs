namespace Kettlorum.Tests.Day;

public class ReadyTests
{
    /// <summary>The door of the diner's eighth day is open, and nobody has said "Go!" yet.</summary>
    static TestGame Stand()
    {
        var game = new TestGame(Graduated(SavedInDiner(8), StageId.Usa));
        game.ChooseDay(StageId.Usa, 7);
        game.Tap("play");
        game.PlayUntil(static () => IsIn("Game"), what: "the open door");
        return game;
    }

    [Fact]
    public void What_is_tapped_before_the_day_begins_is_done_when_it_has_begun()
    {
        using var game = Stand();
        Assert.False(GenericLogic.instance.IsRunning);
        game.TryTap(WorldIso.instance.GetMachines().OfType<Machine>().First().Object);
        Assert.Empty(PlayerManager.instance.Player1!.Move.Ahead);
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
        game.Play(.1f);
        Assert.NotEmpty(PlayerManager.instance.Player1!.Move.Ahead);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_windows_x_asks_in_a_day_and_whoever_has_read_the_question_means_it()
    {
        using var game = Stand();
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
        Assert.True(Window.CloseAsked!());
        for (var i = 0; i < 4; i++)
        {
            Assert.True(Window.CloseAsked!()); // A double click, however slow.
            game.Play(.2f);
        }
        Assert.True(Sees<PopupExitApp>());
        Assert.False(GenericLogic.instance.IsRunning);
        game.Play(1);
        Assert.False(Window.CloseAsked!());
        game.Tap("no");
        Assert.True(Window.CloseAsked!()); // The answer is still on its way out.
        game.Play(1);
        game.Tap("no");
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "the day going on");
        Assert.Empty(game.Errors);
    }

    /// <summary>He was on his way to the store when he asked to leave.</summary>
    [Fact]
    public void A_prize_is_taken_also_while_the_day_stands_still()
    {
        using var game = Stand();
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
        Assert.True(Window.CloseAsked!());
        game.Play(1);
        PopupClaimPrize.CreateSequence(
            new PopupClaimPrizeDTO { Prizes = [.. Prize.Of(new(CurrencyId.Coins, 100, "test"))] }
        );
        game.Play(2);
        Assert.Equal(1, Scenes.Find("claim")!.Need<Group>().Opacity);
        game.Tap("claim");
        game.PlayUntil(() => game.CanTap("no"), what: "the question again");
    }
}
