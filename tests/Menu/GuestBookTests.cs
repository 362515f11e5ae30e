namespace Kettlorum.Tests.Menu;

/// <summary>The guest book.</summary>
public class GuestBookTests : MapEvening
{
    [Theory]
    [InlineData("yes", 1, true)]
    [InlineData("no", 0, false)]
    public void Any_number_of_stars_is_thanked_and_never_asked_for_again(string answer, int counted, bool isOver)
    {
        PopupManager.instance.ShowPopup(PopupId.RateApp);
        game.PlayUntil(static () => Sees<PopupRateApp2>(), what: "the guest book");
        game.Tap("rate4");
        game.Tap("rate2");
        game.Tap(answer);
        game.Play(2);
        Assert.Equal(
            (counted, isOver),
            (
                LocalTracking.instance.GetTracker("RateApp")!.missions[0].objective_progress,
                InterstitialManager.instance.IsFinish(InterstitialId.RateApp)
            )
        );
    }

    sealed class Browser : IBrowser
    {
        internal readonly List<string> Opened = [];

        public void Open(Uri page) => Opened.Add(page.AbsoluteUri);
    }

    /// <summary>Where others can read it, he is asked before the game opens his browser.</summary>
    [Theory]
    [InlineData("https://kettlorum.example/get", "yes", "https://kettlorum.example/get")]
    [InlineData("https://kettlorum.example/get", "no", "")]
    [InlineData("file:///etc/passwd", "", "")]
    [InlineData("", "", "")]
    public void Only_who_says_yes_is_led_out_of_the_game_and_only_to_a_page_of_the_web(
        string address,
        string answer,
        string opened
    )
    {
        var browser = new Browser();
        OutsideWorld.Now.Browser = browser;
        NavigationManager.instance.Links = NavigationManager.instance.Links with { store = address };
        PopupManager.instance.ShowPopup(PopupId.RateApp);
        game.PlayUntil(static () => Sees<PopupRateApp2>(), what: "the guest book");
        game.Tap("rate1");
        game.Tap("yes");
        game.Play(2);
        Assert.Equal(answer != "", Sees<PopupRateApp>());
        if (answer != "")
            game.Tap(answer);
        game.Play(1);
        Assert.Equal(opened, string.Join(' ', browser.Opened));
    }
}
