namespace Kettlorum.Tests.Menu;

/// <summary>Who asks the player for something between two screens.</summary>
public class InterstitialTests : Evening
{
    static InterstitialManager Callers => InterstitialManager.instance;

    [Fact]
    public void Somebody_asks_when_he_has_counted_far_enough_and_begins_anew()
    {
        Begin();
        List<bool> asked = [];
        for (var day = 0; day < 12; day++)
        {
            Callers.AddCurrent(InterstitialId.OfferBoostSkills, 1);
            asked.Add(Callers.CanCall(InterstitialId.OfferBoostSkills));
        }
        Assert.InRange(asked.Count(static yes => yes), 2, 4); // After three to five days.
        Assert.False(asked[0] || asked[1]);
        Callers.AddCurrent(InterstitialId.InterstitialAd, 1000);
        Assert.False(Callers.CanCall(InterstitialId.InterstitialAd)); // Adverts never come by themselves.
    }

    [Fact]
    public void What_was_counted_and_answered_outlives_the_evening()
    {
        Begin();
        Callers.AddCurrent(InterstitialId.RateApp, 7);
        Assert.False(Callers.IsFinish(InterstitialId.RateApp));
        Callers.Finish(InterstitialId.RateApp);
        Saves.Load(0);
        Assert.Equal((7, true), (Callers.FindInterstitial(InterstitialId.RateApp)!.current, Callers.IsFinish(InterstitialId.RateApp)));
    }
}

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
        Assert.Equal((counted, isOver), (LocalTracking.instance.GetTracker("RateApp")!.missions[0].objective_progress, InterstitialManager.instance.IsFinish(InterstitialId.RateApp)));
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
    public void Only_who_says_yes_is_led_out_of_the_game_and_only_to_a_page_of_the_web(string address, string answer, string opened)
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
        if (answer != "") game.Tap(answer);
        game.Play(1);
        Assert.Equal(opened, string.Join(' ', browser.Opened));
    }
}
