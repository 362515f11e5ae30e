namespace Kettlorum.Tests.Menu;

public class NoticeTests
{
    [Fact]
    public void Notices_are_shown_one_at_a_time_and_only_while_the_day_is_paused()
    {
        using var game = DinerDay.Open(5);
        Notices.Report("notice_not_saved", "The disk is full.");
        Notices.Report("notice_save_entry", "/cafe/my_save");
        game.Play(1);
        Assert.False(game.Sees("disk"));

        game.Tap("pause");
        foreach (var details in new[] { "The disk is full.", "/cafe/my_save" })
        {
            game.Play(1);
            Assert.True(game.Sees(details));
            game.Tap("read");
        }
        game.Play(1);
        Assert.Equal((false, false), (game.CanTap("read"), Window.IsClosing));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The disk turns out to be full when the day's price is paid and saved. At that moment, the curtain between the
    /// scenes is still closed.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Day_stands_still_under_a_notice_and_Escape_closes_only_the_notice(bool isPaused)
    {
        using var game = new TestGame(SavedInDiner(5));
        game.ChooseDay(StageId.Usa, 4);
        if (isPaused)
            game.BeginDay();
        else
            game.Tap("play");
        Notices.Report("notice_not_saved", "The disk is full.");
        if (isPaused)
            game.Tap("pause");
        game.PlayUntil(() => IsIn("Game") && game.CanTap("read"), what: "the notice over the day");
        game.Play(1);
        var clock = GenericLogic.instance.FindTracker("game-time")!;
        var before = clock.current;
        game.Play(10);
        Keys.ReportPress(Key.Escape);
        game.Play(1);
        Assert.Equal((before, false, isPaused), (clock.current, game.Sees("disk"), Sees<PopupSettingsGame>()));
        if (isPaused)
            game.Tap("resume");
        game.AwaitDay();
        game.Play(1);
        Assert.True(clock.current > before);
        Keys.ReportPress(Key.Escape);
        game.Play(1);
        Assert.True(Sees<PopupSettingsGame>());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void Game_that_cannot_start_shows_why_in_the_saved_language_and_then_closes(Key key)
    {
        var saved = new Preferences(store: null);
        saved.Set("language", "de");
        using var game = new TestGame(
            saved,
            begin: static () =>
            {
                Notices.Report("notice_folder_taken", "/cafe");
                Opening.Refuse();
            }
        );
        game.Play(1);
        Assert.True(game.Sees("schon offen"));
        Assert.False(Window.IsClosing);
        if (key == Key.None)
            game.Tap("read");
        else
            Keys.ReportPress(key);
        game.Play(.1f);
        Assert.True(Window.IsClosing);
        Assert.Empty(game.Errors);
    }
}
