namespace Kettlorum.Tests.Economy;

public class SoftShopTests : Evening
{
    static SoftPurchaseManager Shop => SoftPurchaseManager.instance;
    static BalanceManager Wallet => BalanceManager.instance;

    [Theory]
    [InlineData("com.quorvane.kettlorum.coins2.v8", 10, true, 1320)]
    [InlineData("com.quorvane.kettlorum.coins2.v8", 9, false, 0)]
    [InlineData("a cafe on the moon", 100, false, 0)]
    public void Gems_buy_coins_at_once_or_nothing_is_charged(string pid, int gems, bool sold, int coins)
    {
        Begin();
        Wallet.AddCurrency(CurrencyId.Gems, gems - Wallet.GetCurrency(CurrencyId.Gems), "nope");
        var before = Wallet.GetCurrency(CurrencyId.Coins);
        var result = "";
        Shop.BuyProductID(pid, (success, productId) => result = $"{productId} {success}");
        Assert.Equal(
            (before + coins, sold ? 0 : gems),
            (Wallet.GetCurrency(CurrencyId.Coins), Wallet.GetCurrency(CurrencyId.Gems))
        );
        Play(12);
        PopupManager.instance.GetShowPopup<PopupClaimPrize>()?.OnClick("claim");
        Play(1);
        Assert.Equal($"{pid} {sold}", result);
    }

    [Theory]
    [InlineData(5, 7)]
    [InlineData(7, 11)]
    public void Bonus_of_a_pack_is_rounded_to_a_whole_number_with_halves_to_the_even_one(float reward, float expected)
    {
        // The first instance of a manager is kept, so this one replaces the game's own.
        SceneObject.Build(
            "shop",
            root =>
                root.Add(
                    new SoftPurchaseManager
                    {
                        items =
                        [
                            new(
                                "coins",
                                "coin",
                                "coins",
                                [],
                                new(CurrencyId.Coins, reward),
                                new(CurrencyId.Gems, 1),
                                offer: .5f
                            ),
                        ],
                    }
                )
        );
        Begin();
        var before = Wallet.GetCurrency(CurrencyId.Coins);
        Shop.BuyProductID("coins", onPurchaseIAP: null);
        Assert.Equal(before + expected, Wallet.GetCurrency(CurrencyId.Coins));
    }
}
