namespace Kettlorum.Game;

/// <summary>A day on the truck, which has a road, coins and rules of its own. So far it stays in the garage.</summary>
sealed class TruckDay : DayKind
{
    static LevelManagerFoodtruck Road => LevelManagerFoodtruck.instance;

    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.Foodtruck;
    internal override StageId Stage => StageId.FTR;

    internal override string? WhyClosed => GameConfigFoodtruck.ThresholdPlayFTR() ? null : "Can't Open Foodtruck: ThresholdPlayFTR : False";

    internal override bool RefreshDays()
    {
        FoodtruckEventController.instance.CheckNewEvent();
        Road.RefreshLevels();
        return true;
    }

    internal override string Scene => "GameFoodtruck";
    internal override string SceneAfter => "LevelMapFoodtruck";

    /// <summary>The map speaks of the last winners. Whatever the server answers, the player goes on.</summary>
    internal override IEnumerator<object?> FetchNews()
    {
        var server = FTR_SaveSystem.instance;
        yield return Wait.Until(() => server.isFree);
        var hasAnswered = false;
        server.LoadWinners((_, _) => hasAnswered = true);
        yield return Wait.Until(() => hasAnswered);
    }

    internal override int Day => Road.day;
    internal override IEnumerable<DayGift> Gifts => Road.level_data.levels.Select(GiftOf);
    internal override DayGift Gift => GiftOf(Road.GetLevel(-1));

    static DayGift GiftOf(LevelDTOFoodtruck day) => new(day.gift_spot, day.gift_product);

    internal override LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => Road.GetLevelGameplayConfig();

    internal override RTFLevelData.RTFLevelDTO Challenge => Road.GetLevel(-1).level_data;

    internal override CurrencyId Coins => CurrencyId.CoinsFTR;

    /// <summary>What the day earned drives the truck on, and the player up in the ranking.</summary>
    internal override void Keep(OmniPlayer human, StageId cafe)
    {
        if (!human.HasWon(Challenge)) return;
        FoodtruckProgressController.instance.AddFuelCollection(human.MoneyGame);
        FTR_SaveSystem.instance.SaveScore(Day, OmniPlayer.Stars, human.MoneyGame, Challenge.t_coins, human.Looks());
    }

    internal override string Music => FoodtruckEventController.instance.isSpecialEvent ? "lunar-year-loop" : "game";
}
