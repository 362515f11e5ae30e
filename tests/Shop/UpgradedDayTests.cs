namespace Kettlorum.Tests.Shop;

public class UpgradedDayTests
{
    [Fact]
    public void Upgrade_bought_on_the_map_works_in_the_next_day()
    {
        using var game = new TestGame(SavedInDiner(3));
        game.ChooseDay(StageId.Usa, 3);
        game.Tap("close");
        game.PlayUntil(() => game.CanTap("cafe/shop"), what: "the way into the shop");
        BalanceManager.instance.AddCurrency(CurrencyId.Coins, 100, "nope");

        game.Tap("cafe/shop");
        game.PlayUntil(static () => Sees<PopupShop>(), what: "the shop");
        Assert.True(game.Sees("Coffee Machine") && game.Sees("%"));
        game.Tap("upgrade");
        Assert.False(game.CanTap("upgrade")); // The upgrade is shown for a moment before the next offer.
        game.Tap("close");
        game.PlayUntil(() => game.CanTap("level_button [3]/day-done"), what: "the map again");

        game.Tap("level_button [3]/day-done");
        game.PlayUntil(static () => Sees<PopupBrief>(), what: "a day's brief");
        game.BeginDay();
        Assert.Equal(2, ((Machine)WorldIso.instance.GetMachine("spot_maccaffe_usa")!).Level);
        Assert.True(game.Sees("+30%") && game.Sees("+1"));
        Assert.Empty(game.Errors);
    }
}
