namespace Kettlorum.Tests.Store;

/// <summary>Some packs are sold once a month. Players must not take them for a chance that never comes back.</summary>
public class MonthlyGoodsTests : MapEvening
{
    [Fact]
    public void Monthly_pack_does_not_say_that_it_is_sold_only_once()
    {
        MallerManager.instance.ShowShopMaller(ShopPacksCategory.Main);
        game.PlayUntil(() => game.Sees("1 of 1 left this month"), what: "the gems of this month");
        Assert.False(game.Sees("Once only"));
    }
}
