namespace Kettlorum.Tests.Interface;

/// <summary>Popups that open by themselves, and how seldom they do.</summary>
public class UnrequestedPopupTests
{
    readonly Disk disk = new();
    readonly List<string> opened = [];

    /// <summary>
    /// Plays a session: the player looks at the map, plays a day in the diner and comes back. Returns the popups that
    /// opened by themselves.
    /// </summary>
    string PlaySession(int day)
    {
        opened.Clear();
        using var game = new TestGame(new(disk), new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero).AddDays(day));
        Log.Written += RecordPopup;
        try
        {
            game.PlayUntil(static () => IsIn("StageMap"));
            game.Play(2);
            var player = new ReturningPlayer(game, CookSkill.Good);
            player.PlayUntil(static () => GenericLogic.Current is GameLogic { IsRunning: true });
            DinerDay.SkipToTheEvening();
            player.PlayUntil(static () => Sees<PopupDayCompleted>());
            player.PlayUntil(static () => IsIn("LevelMap"));
            game.Play(2);
        }
        finally
        {
            Log.Written -= RecordPopup;
        }
        Assert.Empty(game.Errors);
        return string.Join(' ', opened);
    }

    void RecordPopup(LogLevel level, string message)
    {
        if (message.IndexOf(UnrequestedPopups.OpenedByItself, StringComparison.Ordinal) is >= 0 and var at)
            opened.Add(message[(at + UnrequestedPopups.OpenedByItself.Length)..]);
    }

    [Fact]
    public void After_a_popup_that_opened_by_itself_come_two_quiet_sessions_and_then_a_different_one()
    {
        var saved = SavedInDiner(25, disk);
        saved.Delete("0_dailyb_last_next_check"); // A daily prize is due in every session.
        saved.Set("0_%%AUTO_SHOW_LOST_VIPPASS%%", 1); // The player's VIP pass has expired.
        saved.Save();
        var sessions = Enumerable.Range(0, 4).Select(PlaySession).ToArray();
        Assert.Equal(["ShowDailyBonus", "", "", "CheckLostVipPass"], sessions);
    }

    [Theory]
    [InlineData(28, true)]
    [InlineData(30, false)]
    public void Season_introduces_itself_only_if_the_player_can_still_come_back_to_it(int dayOfMay, bool isShown)
    {
        var saved = SavedInDiner(20);
        saved.Set("0_save_last_event", "");
        using var game = new TestGame(saved, new(2026, 5, dayOfMay, 18, 0, 0, TimeSpan.Zero));
        game.PlayUntil(static () => IsIn("StageMap"));
        game.Play(3);
        Assert.Equal(isShown, Sees<PopupGlobalEventWelcome>());
    }

    /// <summary>The daily prize waits on the map, where the player sees it first.</summary>
    [Fact]
    public void New_player_sees_no_popup_that_opens_by_itself_but_can_claim_the_daily_prize()
    {
        var saved = SavedInDiner(6, disk);
        saved.Delete("0_dailyb_last_next_check");
        saved.Set("0__guide_Decos_P1", 0);
        using var game = new TestGame(saved);
        game.PlayUntil(static () => IsIn("StageMap"));
        game.Play(2);
        Assert.Equal(0, PopupManager.instance.CountPopups());
        Assert.True(Scenes.Find("daily prize")!.Find("badge")!.Active);
        game.Tap("daily prize");
        game.PlayUntil(() => game.CanTap("claim"), what: "today's prize");
        game.Tap("claim");
        game.Play(3);
        Assert.False(game.CanTap("daily prize"));
        Assert.Empty(game.Errors);
    }
}
