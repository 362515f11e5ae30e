namespace Kettlorum.Tests.Economy;

/// <summary>Ten supplies come every 45 seconds, until there are fifty.</summary>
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

    void Have(float amount)
    {
        Wallet.AddCurrency(Supplies, amount - Wallet.GetCurrency(Supplies), "nope");
        Play(1.1f);
    }

    [Theory]
    [InlineData(20, 40, 20)]
    [InlineData(20, 100, 40)]
    [InlineData(48, 100, 50)]
    [InlineData(70, 100, 70)] // What was won beyond that is kept.
    [InlineData(0, 1_000_000, 50)]
    public void What_was_due_while_nobody_looked_comes_at_once(float before, int away, float after)
    {
        Have(before);
        Wait(away);
        Assert.Equal(after, Wallet.GetCurrency(Supplies));
    }

    /// <summary>He wins nothing back, and sees the map only for a moment between two days.</summary>
    [Fact]
    public void Three_hours_of_lost_days_never_end_before_an_empty_larder()
    {
        const int secondsBetweenDays = 15,
            price = 10;
        var shortest = (int)
            Kitchens.All.Min(static cafe =>
                LevelManager.instance.GetStage(cafe)!.level_data.levels.Skip(1).Min(static day => day.time)
            );
        for (var seconds = 0; seconds < 3 * 3600; seconds += shortest + secondsBetweenDays)
        {
            Assert.True(Wallet.CanAffordCurrency(Supplies, price), $"After {seconds} seconds he is sent away.");
            Wallet.SubstractCurrency(Supplies, price);
            Wait(shortest + secondsBetweenDays);
        }
    }

    [Fact]
    public void While_there_is_enough_the_clock_stands_still_and_begins_when_some_is_spent()
    {
        Wait(1000);
        Have(45);
        Assert.InRange(Refill.LeftTime, 43, 45);
        Have(20);
        Assert.InRange(Refill.GetFullETA(), 130, 135);
        RefillManager.instance.ForceFull(Supplies);
        Assert.Equal((50, 0), (Wallet.GetCurrency(Supplies), Refill.GetFullETA()));
    }

    /// <summary>Whoever turns his clock may win some supplies, but never loses any, nor waits longer than anybody else.</summary>
    [Fact]
    public void No_turn_of_the_clock_breaks_the_refill_or_the_free_time()
    {
        Have(5);
        Wallet.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients1H, "nope");
        var last = Wallet.GetCurrency(Supplies);
        foreach (var hours in new[] { -48, 24 * 365, -24 * 700, 1, -1 })
        {
            Wait(hours * 3600);
            Assert.InRange(Wallet.GetCurrency(Supplies), last, 50);
            Assert.InRange(Refill.GetFullETA(), 0, 225);
            Assert.InRange(Wallet.FindCurrency(Supplies)!.UnlimitedTimeLeft(), int.MinValue, 3601); // The game's second may be a little old.
            last = Wallet.GetCurrency(Supplies);
        }
    }

    [Fact]
    public void The_bar_tells_when_more_comes_and_for_how_long_it_is_free()
    {
        HudBalanceMesh.instance.Init();
        var bar = (HudBalanceMeshItemRefillable)HudBalanceMesh.instance.GetHudItem(Supplies)!;
        Assert.False(bar.rt_bar_refill.Active);
        Have(20);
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
        Assert.False(bar.rt_bar_refill.Active);
    }
}
