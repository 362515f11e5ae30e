using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Tests.Shop;

/// <summary>Pages of the shop that sell packs from the corner shop.</summary>
public class ShelfPageTests : MapEvening
{
    static ShopWindow Shop => ShopWindow.instance;

    void Open(ShopCategoryId tab)
    {
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            popup => popup!.GetInChildren<ShopWindow>()!.default_category = tab
        );
        game.PlayUntil(static () => ShopWindow.Current is not null, what: "the shop");
        game.Play(1);
    }

    [Fact]
    public void Shop_on_the_map_sells_a_lucky_bag_and_another_one_after_its_waiting_time()
    {
        const string Buy = $"{GameConfig.PID_FUKU5_V6}/buy";
        Open(ShopCategoryId.Packs);
        game.Tap(Buy);
        game.PlayUntil(() => game.CanTap("take"), what: "the till");
        game.Tap("take");
        game.PlayUntil(() => game.CanTap("claim"), what: "the purchase");
        game.PlayUntil(
            () =>
            {
                if (game.CanTap("claim"))
                    game.Tap("claim");
                return PopupManager.instance.CountPopups() == 1;
            },
            what: "the shop again"
        );
        game.Play(1);
        Assert.False(game.CanTap(Buy));
        game.Calendar.Advance(
            TimeSpan.FromSeconds(PurchaseManager.instance.FindOffer2(GameConfig.PID_FUKU5_V6)!.cooldown)
        );
        game.PlayUntil(() => game.CanTap(Buy), what: "another bag");
        game.Tap("Skills");
        Assert.False(game.CanTap(Buy));
    }

    [Theory]
    [InlineData(0, "0 of 5 watched")]
    [InlineData(4, "4 of 5 watched")]
    [InlineData(5, "Next one in")]
    public void Lucky_bag_for_adverts_shows_its_value_and_how_many_were_watched(int adverts, string note)
    {
        for (var i = 0; i < adverts; i++)
            PrizeManager.instance.GetPrize(PrizeId.RewardFukubukuro)!.Claim();
        Open(ShopCategoryId.Packs);
        var texts = Scenes.Find(GameConfig.PID_FUKU_ADS)!.All<Label>().Select(static label => label.Text).ToArray();
        Assert.Contains("10", texts); // Up to ten gems.
        Assert.Contains(note, texts);
    }

    [Theory]
    [InlineData(ShopCategoryId.Gems)]
    [InlineData(ShopCategoryId.Ingredients)]
    [InlineData(ShopCategoryId.Coins)]
    public void Shop_page_without_goods_apologises_and_leads_back(ShopCategoryId tab)
    {
        LevelManager.instance.Stage = StageId.Usa;
        Open(ShopCategoryId.Outfits);
        Shop.OnTabClick(tab);
        game.Play(1);
        Assert.Equal(ShopCategoryId.Outfits, Shop.current_tab_id);
        Assert.True(game.Sees("shelves are empty"));
    }

    /// <summary>The first pack in the list does not exist, so the second takes its place. It costs coins.</summary>
    [Theory]
    [InlineData("no", 0, 0)]
    [InlineData("yes", 25, -10_000)]
    public void Shop_page_sells_the_first_pack_that_exists_and_asks_before_it_takes_coins(
        string answer,
        int gems,
        int coins
    )
    {
        const string Sold = "com.quorvane.kettlorum.gems5.v8",
            Gems = "com.quorvane.kettlorum.gems4.v8";
        BalanceManager.instance.AddCurrency(CurrencyId.Coins, 10_000, "nope");
        LevelManager.instance.Stage = StageId.Usa;
        Open(ShopCategoryId.Skills);
        var before = (Owned(CurrencyId.Gems), Owned(CurrencyId.Coins));
        Shop.GetCategory<ShopPurchases>()!.Views = new(
            [
                ["nobody sells this", Gems, Sold],
            ],
            [],
            [],
            []
        );
        Shop.OnTabClick(ShopCategoryId.Gems);
        game.Play(1);
        Assert.False(game.CanTap($"{Sold}/buy"));
        game.Tap($"{Gems}/buy");
        game.PlayUntil(() => game.CanTap(answer), what: "the question");
        Assert.Contains(
            "10,000",
            Scenes.Find<PopupConfirmSpend>()!.Object.All<Label>().Select(static text => text.Text)
        );
        game.Play(1);
        game.Tap(answer);
        game.Play(2);
        Assert.Equal((before.Item1 + gems, before.Item2 + coins), (Owned(CurrencyId.Gems), Owned(CurrencyId.Coins)));
    }
}
