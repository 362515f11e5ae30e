using static Kettlorum.Game.ShopWindow;

namespace Kettlorum.Tests;

public class ShopWindowTests : ShopVisit
{
    static ShopWindow Shop => ShopWindow.instance;

    [Theory]
    [InlineData("LevelMap", StageId.Usa, ShopCategoryId.Skills, ShopCategoryId.Skills, "Upgrades Outfits Skills Dance")]
    [InlineData("LevelMap", StageId.Usa, ShopCategoryId.Valentine, ShopCategoryId.Upgrades, "Upgrades Outfits Skills Dance")]
    [InlineData("StageMap", StageId.None, ShopCategoryId.Upgrades, ShopCategoryId.Outfits, "Outfits Skills Dance")] // In no cafe there is no machine.
    [InlineData("Game", StageId.Usa, ShopCategoryId.Upgrades, ShopCategoryId.None, "")]
    public void Every_visit_has_the_tabs_of_its_place(string scene, StageId cafe, ShopCategoryId wanted, ShopCategoryId opened, string tabs)
    {
        using var game = Enter(tab: wanted, prepare: () =>
        {
            Scenes.Define(scene, static _ => { });
            Scenes.Load(scene);
            LevelManager.instance.Stage = cafe;
        });
        Assert.Equal((opened, tabs), (Shop.current_tab_id, string.Join(' ', Scenes.FindAll<ShopTab>().Where(static tab => tab.Object.Active).Select(static tab => tab.id))));
    }

    [Fact]
    public void A_press_turns_the_page_and_the_way_out_leads_back()
    {
        using var game = Enter();
        Assert.True(game.CanTap("upgrades/row-active/upgrade") && !game.CanTap("MoveSpeed/row/upgrade"));
        game.Tap("Skills");
        Assert.True(!game.CanTap("upgrades/row-active/upgrade") && game.CanTap("MoveSpeed/row/upgrade"));
        game.Tap("Skills");
        Assert.Equal(ShopCategoryId.Skills, Shop.current_tab_id);
        game.Tap("close");
        game.Play(1);
        Assert.Null(ShopWindow.Current);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(10, 5, 2, 1, true)]
    [InlineData(0, 0, 2, 0, true)]
    [InlineData(10, 6, 2, 1, false)]
    [InlineData(10, 5, 3, 1, false)]
    [InlineData(10, 5, 2, 2, false)]
    public void The_till_takes_all_of_a_price_or_nothing(float coins, float gems, float tokens, float nails, bool expected)
    {
        using var game = Enter(coins: 10, gems: 5);
        Own(CurrencyId.TokenAF22, 2);
        Own(CurrencyId.Nails, 1);
        Assert.Equal(expected, Shop.Afford("hat", "sink_skins", coins, gems, tokens, nails, null, null));
        var paid = expected ? 1 : 0;
        Assert.Equal(
            [10 - coins * paid, 5 - gems * paid, 2 - tokens * paid, 1 - nails * paid],
            new[] { CurrencyId.Coins, CurrencyId.Gems, CurrencyId.TokenAF22, CurrencyId.Nails }.Select(Wallet.GetCurrency));
    }

    /// <summary>A day that stands still must not keep the player waiting for ever.</summary>
    [Fact]
    public void Who_is_short_of_something_in_a_pause_can_go_on_too()
    {
        using var game = Enter(coins: 0);
        TimeManager.instance.Pause();
        Assert.False(Shop.Afford("hat", "sink_skins", 5, 0, 0, 0, null, null));
        Assert.True(LoadingManager.instance.IsLoading);
        game.Play(1);
        Assert.False(LoadingManager.instance.IsLoading);
    }

    [Fact]
    public void A_page_with_nothing_to_show_apologises()
    {
        using var game = Enter(tab: ShopCategoryId.Skills);
        Shop.GoToLastTab();
        game.Play(1);
        Assert.Equal(ShopCategoryId.Skills, Shop.current_tab_id);
        Assert.True(game.Sees("shelves are empty"));
    }
}
