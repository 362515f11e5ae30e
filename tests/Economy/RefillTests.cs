namespace Kettlorum.Tests.Economy;

/// <summary>Ten baskets come every 45 seconds, until there are fifty.</summary>
public class RefillTests : Evening
{
    const CurrencyId Supplies = CurrencyId.Ingredients;

    static BalanceManager Wallet => BalanceManager.instance;
    static RefillManager.RefillDTO Refill => RefillManager.instance.GetRefill(Supplies)!;

    public RefillTests()
    {
        Begin();
        Play(1.1f);
    }

    void SetBaskets(float amount)
    {
        Wallet.AddCurrency(Supplies, amount - Wallet.GetCurrency(Supplies), "nope");
        Play(1.1f);
    }

    [Theory]
    [InlineData(20, 40, 20)]
    [InlineData(20, 100, 40)]
    [InlineData(48, 100, 50)]
    [InlineData(70, 100, 70)] // The player keeps baskets that were won beyond the limit.
    [InlineData(0, 1_000_000, 50)]
    public void Baskets_that_were_due_while_the_game_was_closed_come_at_once(float before, int secondsAway, float after)
    {
        SetBaskets(before);
        Wait(secondsAway);
        Assert.Equal(after, Wallet.GetCurrency(Supplies));
    }

    /// <summary>
    /// The player loses every day, so no baskets are won back, and only sees the map for a moment between two days.
    /// </summary>
    [Fact]
    public void Baskets_last_for_three_hours_of_lost_days()
    {
        const int secondsBetweenDays = 15,
            price = 10;
        var shortestDay = (int)
            CafeList.All.Min(static cafe =>
                LevelManager.instance.GetStage(cafe)!.level_data.levels.Skip(1).Min(static day => day.time)
            );
        for (var seconds = 0; seconds < 3 * 3600; seconds += shortestDay + secondsBetweenDays)
        {
            Assert.True(
                Wallet.CanAffordCurrency(Supplies, price),
                $"After {seconds} seconds, the player can't pay for a day."
            );
            Wallet.SubstractCurrency(Supplies, price);
            Wait(shortestDay + secondsBetweenDays);
        }
    }

    [Fact]
    public void Refill_timer_stops_while_the_larder_is_full_and_restarts_when_baskets_are_spent()
    {
        Wait(1000);
        SetBaskets(45);
        Assert.InRange(Refill.LeftTime, 43, 45);
        SetBaskets(20);
        Assert.InRange(Refill.GetFullETA(), 130, 135);
        RefillManager.instance.ForceFull(Supplies);
        Assert.Equal((50, 0), (Wallet.GetCurrency(Supplies), Refill.GetFullETA()));
    }

    /// <summary>
    /// Players who change the system clock may gain some baskets, but never lose any or wait longer than others.
    /// </summary>
    [Fact]
    public void Changing_the_system_clock_breaks_neither_the_refill_nor_the_unlimited_time()
    {
        SetBaskets(5);
        Wallet.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients1H, "nope");
        var previous = Wallet.GetCurrency(Supplies);
        foreach (var hours in new[] { -48, 24 * 365, -24 * 700, 1, -1 })
        {
            Wait(hours * 3600);
            Assert.InRange(Wallet.GetCurrency(Supplies), previous, 50);
            Assert.InRange(Refill.GetFullETA(), 0, 225);
            // The game only reads the clock once a second.
            Assert.InRange(Wallet.FindCurrency(Supplies)!.UnlimitedTimeLeft(), int.MinValue, 3601);
            previous = Wallet.GetCurrency(Supplies);
        }
    }

    [Fact]
    public void Basket_bar_shows_when_more_come_and_how_long_they_are_unlimited()
    {
        HudBalanceMesh.instance.Init();
        var bar = (HudBalanceMeshItemRefillable)HudBalanceMesh.instance.GetHudItem(Supplies)!;
        Assert.False(bar.rt_bar_refill.Active);
        SetBaskets(20);
        Play(1);
        Assert.True(bar.rt_bar_refill.Active && bar.txt_value.Object.Active);
        Assert.Equal("+10", bar.txt_refill_value.Text);
        Assert.StartsWith("00:4", bar.txt_refill_timer.Text);
        Wallet.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients1H, "nope");
        Play(3.3f);
        Assert.False(bar.txt_value.Object.Active || bar.txt_refill_timer.Object.Active);
        Assert.StartsWith("59m", bar.txt_unlim_timer.Text);
        Wait(3600);
        RefillManager.instance.ForceFull(Supplies);
        Play(1.1f);
        Assert.Equal((false, true), (bar.rt_bar_refill.Active, bar.txt_value.Object.Active));
    }
}
