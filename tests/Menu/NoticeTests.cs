namespace Kettlorum.Tests.Menu;

public class NoticeTests
{
    [Fact]
    public void Notices_are_read_one_after_the_other_and_never_while_guests_wait()
    {
        using var game = DinerDay.Open(5);
        Notices.Tell("notice_not_saved", "The disk is full.");
        Notices.Tell("notice_save_entry", "/cafe/my_save");
        game.Play(1);
        Assert.False(game.Sees("disk"));

        TimeManager.instance.Pause();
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

    [Fact]
    public void Who_cannot_play_is_told_why_in_his_own_language_and_the_window_closes()
    {
        var saved = new Preferences(store: null);
        saved.Set("language", "de");
        using var game = new TestGame(saved, begin: static () =>
        {
            Notices.Tell("notice_folder_taken", "/cafe");
            Opening.Refuse();
        });
        game.Play(1);
        Assert.True(game.Sees("schon offen"));
        Assert.False(Window.IsClosing);
        game.Tap("read");
        game.Play(.1f);
        Assert.True(Window.IsClosing);
        Assert.Empty(game.Errors);
    }
}
