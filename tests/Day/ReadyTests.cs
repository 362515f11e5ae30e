namespace Kettlorum.Tests.Day;

public class ReadyTests
{
    /// <summary>Opens the diner's seventh day up to the moment before "Go!".</summary>
    static TestGame OpenBeforeStart()
    {
        var game = new TestGame(SkipLessons(SavedInDiner(8), StageId.Usa));
        game.ChooseDay(StageId.Usa, 7);
        game.Tap("play");
        game.PlayUntil(static () => IsIn("Game"), what: "the open door");
        return game;
    }

    [Fact]
    public void Click_before_the_day_starts_is_carried_out_once_it_has_started()
    {
        using var game = OpenBeforeStart();
        Assert.False(GenericLogic.instance.IsRunning);
        game.TryTap(WorldIso.instance.GetMachines().OfType<Machine>().First().Object);
        Assert.Empty(PlayerManager.instance.Player1!.Move.NextObjects);
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
        game.Play(.1f);
        Assert.NotEmpty(PlayerManager.instance.Player1!.Move.NextObjects);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Closing_the_window_during_a_day_asks_first_and_a_second_try_after_reading_closes_it()
    {
        using var game = OpenBeforeStart();
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
        Assert.True(Window.CloseRequested!());
        for (var i = 0; i < 4; i++)
        {
            Assert.True(Window.CloseRequested!()); // These are still part of a slow double click.
            game.Play(.2f);
        }
        Assert.True(Sees<PopupExitApp>());
        Assert.False(GenericLogic.instance.IsRunning);
        game.Play(1);
        Assert.False(Window.CloseRequested!());
        game.Tap("no");
        Assert.True(Window.CloseRequested!()); // The popup is still fading out.
        game.Play(1);
        game.Tap("no");
        game.PlayUntil(static () => GenericLogic.instance.IsRunning);
        Assert.Empty(game.Errors);
    }

    /// <summary>The player was on the way to the store when they tried to close the window.</summary>
    [Fact]
    public void Prize_can_be_claimed_while_the_day_is_paused()
    {
        using var game = OpenBeforeStart();
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
        Assert.True(Window.CloseRequested!());
        game.Play(1);
        PopupClaimPrize.CreateSequence(
            new PopupClaimPrizeDTO { Prizes = [.. Prize.Of(new(CurrencyId.Coins, 100, "test"))] }
        );
        game.Play(2);
        Assert.Equal(1, Scenes.Find("claim")!.GetRequired<Group>().Opacity);
        game.Tap("claim");
        game.PlayUntil(() => game.CanTap("no"), what: "the question again");
    }
}
