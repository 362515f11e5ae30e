namespace Kettlorum.Tests.Interface;

/// <summary>Popups that open by themselves, and how seldom they do.</summary>
public class VisitorTests
{
    readonly Disk disk = new();
    readonly List<string> came = [];

    /// <summary>
    /// Plays a session: the player looks at the map, plays a day in the diner and comes back. Returns the popups that
    /// opened by themselves.
    /// </summary>
    string Spend(int evening)
    {
        came.Clear();
        using var game = new TestGame(
            new(disk),
            new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero).AddDays(evening)
        );
        Log.Written += Listen;
        try
        {
            game.PlayUntil(static () => IsIn("StageMap"));
            game.Play(2);
            var player = new ReturningPlayer(game, CookSkill.Good);
            player.PlayUntil(static () => Sees<PopupDayCompleted>());
            player.PlayUntil(static () => IsIn("LevelMap"));
            game.Play(2);
        }
        finally
        {
            Log.Written -= Listen;
        }
        Assert.Empty(game.Errors);
        return string.Join(' ', came);
    }

    void Listen(LogLevel level, string message)
    {
        if (message.IndexOf(UnrequestedPopups.OpenedByItself, StringComparison.Ordinal) is >= 0 and var at)
            came.Add(message[(at + UnrequestedPopups.OpenedByItself.Length)..]);
    }

    [Fact]
    public void After_a_popup_that_opened_by_itself_come_two_quiet_sessions_and_then_a_different_one()
    {
        var saved = SavedInDiner(25, disk);
        saved.Delete("0_dailyb_last_next_check"); // A daily prize is due in every session.
        saved.Save();
        var evenings = Enumerable.Range(0, 4).Select(Spend).ToArray();
        Assert.Equal(("ShowDailyBonus", "", ""), (evenings[0], evenings[1], evenings[2]));
        Assert.NotEqual("ShowDailyBonus", evenings[3]);
        Assert.DoesNotContain(' ', evenings[3]);
    }

    [Theory]
    [InlineData(28, true)]
    [InlineData(30, false)]
    public void Season_introduces_itself_only_if_the_player_can_still_come_back_to_it(int may, bool comes)
    {
        var saved = SavedInDiner(20);
        saved.Set("0_save_last_event", "");
        using var game = new TestGame(saved, new(2026, 5, may, 18, 0, 0, TimeSpan.Zero));
        game.PlayUntil(static () => IsIn("StageMap"));
        game.Play(3);
        Assert.Equal(comes, Sees<PopupGlobalEventWelcome>());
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
