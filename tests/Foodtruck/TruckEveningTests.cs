namespace Kettlorum.Tests;

/// <summary>From the ferry on the map of cafes to the road, through a day, and on to the next stop.</summary>
public class TruckEveningTests
{
    static LevelManagerFoodtruck Road => LevelManagerFoodtruck.instance;

    static Preferences Saved(IPreferenceStore? store = null)
    {
        var saved = SavedInDiner(41, store);
        saved.Set("0__Coins", 6000);
        saved.Set("0_ftr_unlock_seen", 1);
        return saved;
    }

    static void EnterRoad(TestGame game)
    {
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        game.PlayUntil(() => game.CanTap("open-truck"), what: "the ferry");
        game.Tap("open-truck");
        game.PlayUntil(static () => IsIn("LevelMapFoodtruck"), what: "the road");
    }

    static void WinDay(TestGame game)
    {
        game.Tap("play-day");
        game.PlayUntil(() => game.CanTap("play"), what: "a brief");
        game.Tap("play");
        game.AwaitDay();
        new Waiter(game, CookSkill.Excellent).WorkUntil(static () => Sees<PopupDayCompletedFoodtruck>());
    }

    [Fact]
    public void Whoever_buys_a_ticket_drives_to_the_first_stop_and_finds_its_gift()
    {
        using var game = new TestGame(Saved());
        EnterRoad(game);
        game.PlayUntil(() => game.CanTap("ok"), what: "the rules");
        game.Tap("ok");
        game.PlayUntil(() => game.CanTap("open-road"), what: "a road that is closed");
        game.Tap("open-road");
        game.PlayUntil(() => game.CanTap("buy-basic"), what: "the tickets");
        game.Tap("buy-basic");
        game.PlayUntil(() => game.CanTap("play-day"), what: "the first day");
        Assert.Equal((1000, 50, 1), (Owned(CurrencyId.Coins), Owned(CurrencyId.EnergyFTR), FoodtruckProgressController.instance.getCurrentPlays));

        WinDay(game);
        var money = OmniPlayer.Human.MoneyGame;
        Assert.Equal((money, money, 49, 2), (Owned(CurrencyId.CoinsFTR), Owned(CurrencyId.FuelFTR), Owned(CurrencyId.EnergyFTR), Road.DayBest));
        game.PlayUntil(() => game.CanTap("next"), what: "the way on");
        game.Tap("next");

        game.PlayUntil(() => game.CanTap("claim"), atMost: 40, what: "the first stop's gift");
        game.Tap("claim");
        game.PlayUntil(() => game.CanTap("play-day"), what: "the second day");
        Assert.Equal(money + 200, Owned(CurrencyId.CoinsFTR));
        Assert.Empty(game.Errors);

        game.Tap("race");
        game.PlayUntil(static () => Owned(CurrencyId.FuelFTR) == 0, what: "fuel in the truck");
        Assert.Equal(money, FTR_SaveSystem.instance.LoadedRanking.Find(static truck => truck.isMe)!.score);
    }
}
