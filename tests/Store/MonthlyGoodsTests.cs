namespace Kettlorum.Tests.Store;

/// <summary>Some goods are there once a month. Nobody should take them for a chance that never comes back.</summary>
public class MonthlyGoodsTests : MapEvening
{
    [Fact]
    public void What_comes_back_does_not_say_that_it_comes_once()
    {
        MallerManager.instance.ShowShopMaller(ShopPacksCategory.Main);
        game.PlayUntil(() => game.Sees("1 of 1 left this month"), what: "the gems of this month");
        Assert.False(game.Sees("Once only"));
    }
}
