using static Kettlorum.Game.Store.MallerManager;

namespace Kettlorum.Tests.Economy;

public class TillTests : MapEvening
{
    const CurrencyId Coins = CurrencyId.Coins;
    const CurrencyId Gems = CurrencyId.Gems;
    const CurrencyId Nails = CurrencyId.Nails;

    static void Own(CurrencyId id, float amount) => BalanceManager.instance.AddCurrency(id, amount - Owned(id), "nope");

    [Theory]
    [InlineData(10, 5, 1, true)]
    [InlineData(0, 0, 0, true)]
    [InlineData(10, 6, 1, false)]
    [InlineData(10, 5, 2, false)]
    public void All_of_a_price_is_paid_and_saved_with_the_goods_or_nothing_is(
        float coins,
        float gems,
        float nails,
        bool expected
    )
    {
        Own(Coins, 10);
        Own(Gems, 5);
        Own(Nails, 1);
        var before = Disk.Written.Count;
        var price = new Price([
            new AffordDTO(new(Gems, gems)),
            new AffordDTO(new(Coins, coins)),
            new AffordDTO(new(Nails, nails)),
        ]);
        Assert.Equal(
            expected,
            Till.Sell("hat", "sink_skins", price, static () => SaveManager.instance.SetData("help_powerup", 7))
        );
        var paid = expected ? 1 : 0;
        Assert.Equal((10 - coins * paid, 5 - gems * paid, 1 - nails * paid), (Owned(Coins), Owned(Gems), Owned(Nails)));
        game.Frame();
        Assert.Equal(expected, Disk.Written.Count > before);
        if (expected)
            Assert.Equal(("7", $"{5 - gems}"), (Disk.Written[^1]["0_help_powerup"], Disk.Written[^1]["0__Gems"]));
    }

    [Fact]
    public void Goods_that_fail_have_cost_nothing()
    {
        var before = Owned(Gems);
        Assert.Throws<InvalidOperationException>(static () =>
            Till.Sell(
                "hat",
                "sink_skins",
                new Price(new CurrencySTO(Gems, 1)),
                static () => throw new InvalidOperationException()
            )
        );
        Assert.Equal(before, Owned(Gems));
    }

    /// <summary>A day that stands still must not keep the player waiting for ever.</summary>
    [Fact]
    public void Who_is_short_of_something_in_a_pause_can_go_on_too()
    {
        Own(Coins, 0);
        TimeManager.instance.Pause();
        Assert.False(Till.Sell("hat", "sink_skins", new Price(new CurrencySTO(Coins, 5)), static () => { }));
        Assert.True(LoadingManager.instance.IsLoading);
        game.Play(1);
        Assert.False(LoadingManager.instance.IsLoading);
    }

    /// <summary>As when the game was closed before the store had heard of it.</summary>
    [Fact]
    public void What_a_store_delivers_twice_is_given_once()
    {
        var before = Owned(Gems);
        Assert.True(Deliver("order 1"));
        Assert.False(Deliver("order 1"));
        SaveManager.instance.Load(0);
        Assert.False(Deliver("order 1"));
        Assert.True(Deliver("order 2") && Deliver(""));
        Assert.Equal(before + 300, Owned(Gems));

        static bool Deliver(string order) =>
            Till.Sell(
                "gems",
                "iap",
                new Receipt(order),
                static () => new PopupClaimCurrencyPrize(new(Gems, 100)).Give()
            );
    }
}
