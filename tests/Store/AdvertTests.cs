namespace Kettlorum.Tests.Store;

/// <summary>Adverts in a window of their own, of which the test tells.</summary>
sealed class TestAdverts : IAdvertService
{
    public void Start(IAdvertListener listener) { }

    public bool IsReady(AdvertKind kind) => true;

    public void Load(AdvertKind kind) { }

    public void Show(AdvertKind kind) { }
}

public class AdvertTests : MapEvening
{
    static PrizeManager.PrizeDTO Gems => PrizeManager.instance.GetPrize(PrizeId.RewardDemandGems)!;

    [Fact]
    public void Who_leaves_early_gets_nothing_and_may_try_again()
    {
        var before = Owned(CurrencyId.Gems);
        PopupManager.instance.ShowPopup(PopupId.PopupRewardGems);
        game.Play(1);
        game.Tap("watch");
        game.Play(1);
        game.Tap("leave");
        game.Play(2);
        Assert.Equal((before, 3), (Owned(CurrencyId.Gems), Gems.CurrentStock));

        game.Tap("watch");
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.Play(3);
        Assert.Equal(
            (before + 1, 2, 0),
            (Owned(CurrencyId.Gems), Gems.CurrentStock, PopupManager.instance.CountPopups())
        );
        Assert.False(LoadingManager.instance.IsLoading);
    }

    /// <summary>In whatever order the service tells of it, or if it falls silent.</summary>
    [Theory]
    [InlineData("shown seen closed", 1)]
    [InlineData("shown closed seen", 1)]
    [InlineData("shown closed", 0)]
    [InlineData("failed", 0)]
    [InlineData("", 0)]
    [InlineData("shown", 0)]
    [InlineData("shown seen", 1)]
    [InlineData("shown seen silence closed", 1)]
    public void An_advert_that_was_seen_pays_once_and_none_covers_the_screen_for_ever(string story, int gems)
    {
        var before = Owned(CurrencyId.Gems);
        OutsideWorld.Now.Adverts = new TestAdverts();
        var listener = Scenes.Find<AdsModuleMediation>()!;
        PopupManager.instance.ShowPopup(PopupId.PopupRewardGems);
        game.Play(1);
        game.Tap("watch");
        foreach (var what in story.Split(' ', StringSplitOptions.RemoveEmptyEntries).Append("silence"))
        {
            if (what == "shown")
                listener.OnAdDisplayed(AdvertKind.Rewarded, hasSound: true);
            else if (what == "seen")
                listener.OnAdReceivedReward();
            else if (what == "closed")
                listener.OnAdHidden(AdvertKind.Rewarded);
            else if (what == "failed")
                listener.OnAdFailedToDisplay(AdvertKind.Rewarded);
            game.Play(what == "silence" ? 125 : .2f);
        }
        Assert.Equal(
            (before + gems, false, gems == 0),
            (Owned(CurrencyId.Gems), LoadingManager.instance.IsLoading, game.CanTap("no"))
        );
    }

    /// <summary>Its button, popup or whole scene may be gone by then.</summary>
    [Fact]
    public void An_advert_that_outlives_its_popup_pays_and_uncovers_the_screen()
    {
        var before = Owned(CurrencyId.Gems);
        PopupManager.instance.ShowPopup(PopupId.PopupRewardGems);
        game.Play(1);
        game.Tap("watch");
        PopupManager.instance.ForceDestroyPopups();
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.Play(2);
        Assert.Equal((before + 1, false), (Owned(CurrencyId.Gems), LoadingManager.instance.IsLoading));
    }

    [Theory]
    [InlineData(PopupId.PopupRewardGems, "watch")]
    [InlineData(PopupId.Shop, "gems for a look")]
    public void Regulars_get_twice_as_many_gems_wherever_they_look(PopupId place, string button)
    {
        SaveManager.instance.SetData("%%LAST_SHOW_VIPPASS%%", TimeUtils.GetTimerEpoch()); // The table is theirs since today.
        var before = Owned(CurrencyId.Gems);
        PopupManager.instance.ShowPopup(place);
        game.PlayUntil(() => game.CanTap(button), what: "the button");
        game.Tap(button);
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.Play(1);
        Assert.Equal(before + 2, Owned(CurrencyId.Gems));
    }

    [Fact]
    public void A_prize_can_be_had_some_times_until_its_time_has_passed_and_the_bag_takes_five_looks()
    {
        for (var i = 0; i < 3; i++)
        {
            Assert.True(Gems.CanClaim && Gems.Claim());
            Wait(3000); // The time runs from the first.
        }
        Assert.False(Gems.CanClaim);
        Wait(19000);
        Assert.False(Gems.CanClaim);
        Wait(800);
        Assert.True(Gems.CanClaim);

        var bag = PrizeManager.instance.GetPrize(PrizeId.RewardFukubukuro)!;
        Assert.Equal([false, false, false, false, true], Enumerable.Range(0, 5).Select(_ => bag.Claim()).ToArray());
        Assert.False(bag.CanClaim);
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void Four_looks_bring_free_minutes_and_the_fifth_a_whole_bag(int looks, bool isFree)
    {
        for (var i = 0; i < looks; i++)
            PrizeManager.instance.GetPrize(PrizeId.RewardFukubukuro)!.Claim();
        AdsPurchaseManager.instance.BuyProductID("com.quorvane.kettlorum.fukuads", null);
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.PlayUntil(() => game.CanTap("claim"), what: "a prize");
        Assert.Equal(isFree, BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)!.IsUnlimitedActive());
    }

    void Wait(int seconds)
    {
        game.Calendar.Advance(TimeSpan.FromSeconds(seconds));
        game.Play(1.1f);
    }
}
