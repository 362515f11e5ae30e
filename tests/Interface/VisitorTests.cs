namespace Kettlorum.Tests;

public class VisitorTests
{
    [Fact]
    public void Whoever_comes_home_is_spoken_to_once_and_then_not_before_he_has_worked()
    {
        var saved = SavedInDiner(20);
        saved.Delete("0_dailyb_last_next_check"); // Today's prize waits,
        saved.Set("0_%%AUTO_SHOW_LOST_VIPPASS%%", 1); // his place at the regulars' table is gone, and there are offers for newcomers,
        using var game = new TestGame(saved);
        game.PlayUntil(() => game.CanTap("claim"), what: "today's prize");
        game.Tap("claim");
        ExpectPeace(game); // and yet nobody follows,
        game.EnterCafe(StageId.Usa);
        ExpectPeace(game); // not even at the next door.
        game.Tap("level_button [20]/day-done");
        game.PlayUntil(static () => Sees<PopupBrief>(), what: "a day's brief");
        game.BeginDay();
        game.Tap("pause");
        game.PlayUntil(() => game.CanTap("quit"), what: "the way out");
        game.Tap("quit");
        game.PlayUntil(static () => IsIn("LevelMap"), what: "back among the days");
        game.PlayUntil(static () => Sees<PopupStarterPack>(), what: "offered a breakfast");
        game.Tap("no");
        ExpectPeace(game);
        Assert.Empty(game.Errors);
    }

    static void ExpectPeace(TestGame game)
    {
        game.PlayUntil(static () => PopupManager.instance.CountPopups() == 0, what: "alone");
        game.Play(5);
        Assert.Empty(PopupManager.instance.AllCurrentPopups);
    }
}
