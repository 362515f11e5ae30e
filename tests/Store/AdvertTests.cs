namespace Kettlorum.Tests.Store;

/// <summary>An advert service that shows nothing. The test raises its events.</summary>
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
    public void Advert_that_was_left_early_pays_nothing_and_can_be_watched_again()
    {
        var before = Owned(CurrencyId.Gems);
        LeaveEarly();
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

        // The advert that was watched before doesn't count for this one.
        LeaveEarly();
        Assert.Equal((before + 1, 2), (Owned(CurrencyId.Gems), Gems.CurrentStock));

        void LeaveEarly()
        {
            PopupManager.instance.ShowPopup(PopupId.PopupRewardGems);
            game.Play(1);
            game.Tap("watch");
            game.Play(1);
            Assert.Equal(0, Time.Scale); // The game waits.
            game.Tap("leave");
            game.Play(2);
        }
    }

    /// <summary>The service may report its events in any order, or stop reporting.</summary>
    [Theory]
    [InlineData("shown seen closed", 1)]
    [InlineData("shown closed seen", 1)]
    [InlineData("shown closed", 0)]
    [InlineData("failed", 0)]
    [InlineData("", 0)]
    [InlineData("shown", 0)]
    [InlineData("shown seen", 1)]
    [InlineData("shown seen silence closed", 1)]
    public void Watched_advert_pays_once_and_no_advert_blocks_the_screen_forever(string steps, int gems)
    {
        var before = Owned(CurrencyId.Gems);
        ExternalServices.Current.Adverts = new TestAdverts();
        var listener = Scenes.Find<AdsModuleMediation>()!;
        PopupManager.instance.ShowPopup(PopupId.PopupRewardGems);
        game.Play(1);
        game.Tap("watch");
        foreach (var step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries).Append("silence"))
        {
            if (step == "shown")
                listener.OnAdDisplayed(AdvertKind.Rewarded, hasSound: true);
            else if (step == "seen")
                listener.OnAdReceivedReward();
            else if (step == "closed")
                listener.OnAdHidden(AdvertKind.Rewarded);
            else if (step == "failed")
                listener.OnAdFailedToDisplay(AdvertKind.Rewarded);
            game.Play(step == "silence" ? 125 : .2f);
        }
        Assert.Equal(
            (before + gems, false, gems == 0),
            (Owned(CurrencyId.Gems), LoadingManager.instance.IsLoading, game.CanTap("no"))
        );
    }

    /// <summary>The button, the popup or the whole scene that started the advert may be gone when it ends.</summary>
    [Fact]
    public void Advert_pays_and_unblocks_the_screen_even_if_its_popup_is_gone()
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
    [InlineData(PopupId.PopupRewardGems, "watch", PrizeId.RewardDemandGems)]
    [InlineData(PopupId.Shop, "gems for a look", PrizeId.RewardAdsGems)]
    public void Vip_pass_doubles_the_gems_from_adverts_everywhere(PopupId popup, string button, PrizeId advert)
    {
        // The VIP pass was bought today.
        SaveManager.instance.SetData("%%LAST_SHOW_VIPPASS%%", TimeUtils.GetTimerEpoch());
        var before = Owned(CurrencyId.Gems);
        PopupManager.instance.ShowPopup(popup);
        game.PlayUntil(() => game.CanTap(button), what: "the button");
        game.Tap(button);
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.Play(1);
        var prize = PrizeManager.instance.GetPrize(advert)!;
        Assert.Equal((before + 2, prize.burst - 1), (Owned(CurrencyId.Gems), prize.CurrentStock));
    }

    [Fact]
    public void Advert_at_the_chests_doubles_their_coins_once_a_day()
    {
        Wait(36_000);
        var before = Owned(CurrencyId.Coins);
        var inChests = RecollectManager.instance.CollectAllValue().value;
        Assert.True(inChests > 0);
        PopupManager.instance.ShowPopup(PopupId.RewardDoubleChest);
        game.Play(1);
        game.Tap("watch");
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.Play(2);
        Assert.Equal(before + 2 * inChests, Owned(CurrencyId.Coins));
        Assert.False(PrizeManager.instance.GetPrize(PrizeId.RewardAdsDoubleChest)!.CanClaim);
    }

    [Fact]
    public void Advert_prize_is_limited_per_period_and_the_lucky_bag_needs_five_adverts()
    {
        for (var i = 0; i < 3; i++)
        {
            Assert.True(Gems.CanClaim && Gems.Claim());
            Wait(3000); // The period begins with the first claim.
        }
        Assert.False(Gems.CanClaim);
        Wait(19000);
        Assert.False(Gems.CanClaim);
        Wait(800);
        Assert.True(Gems.CanClaim);

        var bag = PrizeManager.instance.GetPrize(PrizeId.RewardFukubukuro)!;
        Assert.Equal([false, false, false, false, true], Enumerable.Range(0, 5).Select(_ => bag.Claim()).ToArray());
        Assert.False(bag.CanClaim);
        Wait(bag.cooldown);
        Assert.Equal((true, false), (bag.CanClaim, bag.Claim())); // The next bag needs five adverts, too.
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void Each_of_four_adverts_gives_free_baskets_and_the_fifth_a_lucky_bag(int adverts, bool isFree)
    {
        for (var i = 0; i < adverts; i++)
            PrizeManager.instance.GetPrize(PrizeId.RewardFukubukuro)!.Claim();
        AdsPurchaseManager.instance.BuyProductID("com.quorvane.kettlorum.fukuads", null);
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.PlayUntil(() => game.CanTap("claim"), what: "a prize");
        Assert.Equal(isFree, BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)!.IsUnlimitedActive());
        Assert.Equal(!isFree, IsMissionDone(49));
    }

    void Wait(int seconds)
    {
        game.Calendar.Advance(TimeSpan.FromSeconds(seconds));
        game.Play(1.1f);
    }
}
