namespace Kettlorum.Tests.Menu;

/// <summary>The guest book, a popup in which the player rates the game.</summary>
public class GuestBookTests : MapEvening
{
    [Theory]
    [InlineData("yes", 1, true)]
    [InlineData("no", 0, false)]
    public void Guest_book_is_finished_only_after_the_player_confirms_a_rating(string button, int counted, bool isOver)
    {
        PopupManager.instance.ShowPopup(PopupId.RateApp);
        game.PlayUntil(static () => Sees<PopupRateApp2>(), what: "the guest book");
        game.Tap("rate4");
        game.Tap("rate2");
        game.Tap(button);
        game.Play(2);
        Assert.Equal(
            (counted, isOver),
            (
                LocalTracking.instance.GetTracker("RateApp")!.missions[0].objective_progress,
                InterstitialManager.instance.IsFinish(InterstitialId.RateApp)
            )
        );
        if (isOver)
            return;
        PopupManager.instance.ShowPopup(PopupId.RateApp);
        game.PlayUntil(() => game.CanTap("no"));
        game.Tap("no");
        game.Play(2);
        Assert.True(InterstitialManager.instance.IsFinish(InterstitialId.RateApp)); // Nobody is asked a third time.
    }

    sealed class Browser : IBrowser
    {
        internal readonly List<string> Opened = [];

        public void Open(Uri page) => Opened.Add(page.AbsoluteUri);
    }

    /// <summary>
    /// The game asks before it opens the browser at the store's page, where others can read the rating.
    /// </summary>
    [Theory]
    [InlineData("https://kettlorum.example/get", "yes", "https://kettlorum.example/get")]
    [InlineData("https://kettlorum.example/get", "no", "")]
    [InlineData("file:///etc/passwd", "", "")]
    [InlineData("", "", "")]
    public void Browser_opens_only_web_pages_and_only_after_the_player_agrees(
        string address,
        string button,
        string opened
    )
    {
        var browser = new Browser();
        ExternalServices.Current.Browser = browser;
        NavigationManager.instance.Links = NavigationManager.instance.Links with { store = address };
        PopupManager.instance.ShowPopup(PopupId.RateApp);
        game.PlayUntil(static () => Sees<PopupRateApp2>(), what: "the guest book");
        game.Tap("rate1");
        game.Tap("yes");
        game.Play(2);
        Assert.Equal(button != "", Sees<PopupRateApp>());
        if (button != "")
            game.Tap(button);
        game.Play(1);
        Assert.Equal(opened, string.Join(' ', browser.Opened));
    }

    [Fact]
    public void Player_whose_version_is_too_old_for_duels_is_led_to_the_store()
    {
        var browser = new Browser();
        ExternalServices.Current.Browser = browser;
        NavigationManager.instance.Links = NavigationManager.instance.Links with
        {
            store = "https://kettlorum.example/get",
        };
        foreach (var error in (string[])["Unavailable", "FailedPrecondition"])
        {
            VS_SaveSystem.ShowError(error);
            game.PlayUntil(() => game.CanTap("ok"), what: "the reason");
            game.Tap("ok");
            game.Play(1);
        }
        Assert.Equal(["https://kettlorum.example/get"], browser.Opened);
    }
}
