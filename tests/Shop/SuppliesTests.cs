namespace Kettlorum.Tests.Shop;

public class SuppliesTests : MapEvening
{
    const CurrencyId Supplies = CurrencyId.Ingredients;
    const CurrencyId Gems = CurrencyId.Gems;

    void OpenWith(float supplies, float gems)
    {
        BalanceManager.instance.AddCurrency(Supplies, supplies - Owned(Supplies), "nope");
        BalanceManager.instance.AddCurrency(Gems, gems - Owned(Gems), "nope");
        MallerManager.instance.ShowRefillSupplies();
        game.Play(1);
    }

    [Theory]
    [InlineData("pack 1", "50", 55, 0, "+50")]
    [InlineData("pack 2", "30", 5, 8100, "2h 15m")]
    [InlineData("pack 3", "10", 5, 18_000, "5h")]
    public void Baskets_can_be_bought_for_gems_and_are_saved_with_their_payment(
        string pack,
        string gemsLeft,
        float supplies,
        int freeSeconds,
        string card
    )
    {
        OpenWith(supplies: 5, gems: 60);
        game.Tap(pack);
        Assert.False(game.CanTap(pack)); // A double click buys once.
        game.Frame();
        // The payment and the supplies are saved at once, whatever happens to the popup.
        Assert.Equal((gemsLeft, $"{supplies}"), (Disk.Written[^1]["0__Gems"], Disk.Written[^1]["0__Ingredients"]));
        Assert.InRange(
            BalanceManager.instance.FindCurrency(Supplies)!.UnlimitedTimeLeft(),
            freeSeconds - 10,
            freeSeconds
        );
        game.PlayUntil(() => game.CanTap("claim"), what: "the purchase on a card");
        Assert.True(game.Sees(card));
        game.Tap("claim");
        // The popup closes after the purchase.
        game.PlayUntil(static () => PopupManager.instance.CountPopups() == 0, what: "the map");
    }

    /// <summary>
    /// One value of the remote configuration replaces the packs for gems by packs for money, and another chooses which.
    /// </summary>
    [Theory]
    [InlineData("0", GameConfig.PID_REFILL_SUPPLIE_3_V8, 8100)]
    [InlineData("1", GameConfig.PID_REFILL_SUPPLIE_2_V8, 3600)]
    public void Remote_configuration_can_sell_supplies_for_money(string type, string pid, int seconds)
    {
        Tracking.instance.SetRemoteValue("iap_supplies_pack_active", "1");
        Tracking.instance.SetRemoteValue("iap_supplies_pack_type", type);
        OpenWith(supplies: 5, gems: 60);
        game.PlayUntil(() => game.CanTap(pid), what: "a cart");
        Assert.False(game.CanTap("pack 1"));
        game.Tap(pid);
        game.Play(1);
        game.Tap("take");
        game.PlayUntil(() => game.CanTap("claim"), what: "the purchase");
        Assert.InRange(BalanceManager.instance.FindCurrency(Supplies)!.UnlimitedTimeLeft(), seconds - 10, seconds);
        game.Tap("claim");
        game.PlayUntil(static () => PopupManager.instance.CountPopups() == 0, what: "the map");
        Assert.Equal((5, 60), (Owned(Supplies), Owned(Gems)));
    }

    [Fact]
    public void Player_with_too_few_gems_buys_no_supplies_and_keeps_the_gems()
    {
        OpenWith(supplies: 5, gems: 9);
        game.Tap("pack 1");
        game.Play(2);
        Assert.Equal((5, 9), (Owned(Supplies), Owned(Gems)));
    }

    [Fact]
    public void Supplies_popup_does_not_open_with_a_full_larder_and_closes_when_it_gets_full()
    {
        OpenWith(supplies: 50, gems: 9);
        Assert.Equal(0, PopupManager.instance.CountPopups());
        OpenWith(supplies: 49, gems: 9);
        Assert.Equal(1, PopupManager.instance.CountPopups());
        RefillManager.instance.ForceFull(Supplies);
        game.Play(1);
        Assert.Equal(0, PopupManager.instance.CountPopups());
    }
}
