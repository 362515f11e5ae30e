using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests;

public class UpgradedDayTests
{
    [Fact]
    public void What_is_bought_on_the_map_helps_in_the_next_day()
    {
        using var game = new TestGame(Saved(3));
        game.PlayUntil(static () => IsIn("StageMap"));
        game.Tap("Usa");
        game.PlayUntil(static () => IsIn("LevelMap"));
        BalanceManager.instance.AddCurrency(CurrencyId.Coins, 100, "nope");
        game.Play(1);

        game.Tap("cafe/shop");
        game.PlayUntil(static () => Sees<PopupShop>(), what: "the shop");
        Assert.True(game.Sees("Coffee Machine") && game.Sees("+16%"));
        game.Tap("upgrade");
        game.Tap("close");
        game.PlayUntil(() => game.CanTap("level_button [3]/day-done"), what: "the map again");

        game.Tap("level_button [3]/day-done");
        game.PlayUntil(static () => Sees<PopupBrief>(), what: "a day's brief");
        game.BeginDay();
        Assert.Equal(2, Scenes.Find("spot-coffee")!.Below<Machine>()!.Level);
        Assert.Empty(game.Errors);
    }
}
