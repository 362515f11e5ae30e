using static Kettlorum.Game.Store.MallerManager;

namespace Kettlorum.Tests.Economy;

public class TillTests : MapEvening
{
    const CurrencyId Coins = CurrencyId.Coins;
    const CurrencyId Gems = CurrencyId.Gems;
    const CurrencyId Nails = CurrencyId.Nails;

    static void SetBalance(CurrencyId id, float amount) =>
        BalanceManager.instance.AddCurrency(id, amount - Owned(id), "nope");

    [Theory]
    [InlineData(10, 5, 1, true)]
    [InlineData(0, 0, 0, true)]
    [InlineData(10, 6, 1, false)]
    [InlineData(10, 5, 2, false)]
    public void Price_is_paid_in_full_and_saved_with_the_goods_or_not_at_all(
        float coins,
        float gems,
        float nails,
        bool expected
    )
    {
        SetBalance(Coins, 10);
        SetBalance(Gems, 5);
        SetBalance(Nails, 1);
        var before = Disk.Written.Count;
        var price = new Price([
            new AffordDTO(new(Gems, gems)),
            new AffordDTO(new(Coins, coins)),
            new AffordDTO(new(Nails, nails)),
        ]);
        Assert.Equal(
            expected,
            Checkout.Sell("hat", "sink_skins", price, static () => SaveManager.instance.SetData("help_powerup", 7))
        );
        var paid = expected ? 1 : 0;
        Assert.Equal((10 - coins * paid, 5 - gems * paid, 1 - nails * paid), (Owned(Coins), Owned(Gems), Owned(Nails)));
        game.Frame();
        Assert.Equal(expected, Disk.Written.Count > before);
        if (expected)
            Assert.Equal(("7", $"{5 - gems}"), (Disk.Written[^1]["0_help_powerup"], Disk.Written[^1]["0__Gems"]));
    }

    [Fact]
    public void Sale_that_throws_an_error_costs_nothing()
    {
        var before = Owned(Gems);
        Assert.Throws<InvalidOperationException>(static () =>
            Checkout.Sell(
                "hat",
                "sink_skins",
                new Price(new CurrencySTO(Gems, 1)),
                static () => throw new InvalidOperationException()
            )
        );
        Assert.Equal(before, Owned(Gems));
    }

    /// <summary>The loading indicator blocks input. It must also disappear while the day is paused.</summary>
    [Fact]
    public void Failed_purchase_during_a_pause_does_not_block_input_for_ever()
    {
        SetBalance(Coins, 0);
        TimeManager.instance.Pause();
        Assert.False(Checkout.Sell("hat", "sink_skins", new Price(new CurrencySTO(Coins, 5)), static () => { }));
        Assert.True(LoadingManager.instance.IsLoading);
        game.Play(1);
        Assert.False(LoadingManager.instance.IsLoading);
    }

    /// <summary>This happens if the game is closed before the store is told that the order was delivered.</summary>
    [Fact]
    public void Order_that_the_store_delivers_twice_is_given_once()
    {
        var before = Owned(Gems);
        Assert.True(Deliver("order 1"));
        Assert.False(Deliver("order 1"));
        SaveManager.instance.Load(0);
        Assert.False(Deliver("order 1"));
        Assert.True(Deliver("order 2") && Deliver(""));
        Assert.Equal(before + 300, Owned(Gems));
        // However much a player buys, the latest orders are remembered.
        Assert.All(Enumerable.Range(3, 60), static order => Assert.True(Deliver($"order {order}")));
        Assert.All(Enumerable.Range(53, 10), static order => Assert.False(Deliver($"order {order}")));

        static bool Deliver(string order) =>
            Checkout.Sell(
                "gems",
                "iap",
                new Receipt(order),
                static () => new PopupClaimCurrencyPrize(new(Gems, 100)).Give()
            );
    }
}
