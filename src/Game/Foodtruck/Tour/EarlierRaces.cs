namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Stores the state of races that the player has left, each with its road, tickets and balances. If the player left a
/// race only because the system clock was wrong, they can continue it when the clock is right again.
/// </summary>
sealed class EarlierRaces
{
    readonly PastSeasonValues pastRaceValues = new("ftr_tours_before");

    static IEnumerable<ItemUpgrade> Kitchen =>
        [
            .. SpotManager
                .instance.GetItems(StageId.FTR)
                .Select(static spot => new ItemUpgrade(
                    spot.SaveId(StageId.FTR),
                    level => spot.SetLevel(level, StageId.FTR)
                )),
            .. ProductManager
                .instance.GetItems(StageId.FTR)
                .Select(static dish => new ItemUpgrade(
                    dish.SaveId(StageId.FTR),
                    level => dish.SetLevel(level, StageId.FTR)
                )),
        ];

    readonly record struct ItemUpgrade(string SaveId, Action<int> SetLevel);

    static IEnumerable<string> SaveIds =>
        [
            FoodtruckEventController.instance.evento.SaveId,
            FoodtruckAwardController.instance.SaveId,
            .. FoodtruckProgressController.instance.SaveIds,
            .. LevelManagerFoodtruck.instance.SaveIds,
            .. FoodtruckManager.instance.selector_machines.SaveIds,
            .. Kitchen.Select(static upgrade => upgrade.SaveId),
            .. new[] { CurrencyId.CoinsFTR, CurrencyId.FuelFTR }
                .Select(BalanceManager.instance.FindCurrency)
                .OfType<BalanceManager.CurrencyDTO>()
                .Select(static currency => currency.SaveId),
        ];

    /// <summary>Saves the state of the current race, before all of it is reset.</summary>
    internal void StoreCurrent()
    {
        if (FoodtruckEventController.instance.evento.eventDTO.current_season_id is { Length: > 0 } race)
            pastRaceValues.Store(race, SaveIds);
    }

    /// <summary>
    /// After the reset, restores the state of the race that is now on, if the player was in it before.
    /// </summary>
    internal void RestoreCurrent()
    {
        if (!pastRaceValues.TryRestore(FTR_SaveSystem.instance.LoadedPrize.current_season_id, SaveIds))
            return;
        foreach (var (saveId, setLevel) in Kitchen)
            setLevel(SaveManager.instance.GetDataInt(saveId));
        FoodtruckAwardController.instance.OnLoadData(isNewVersion: false);
        LevelManagerFoodtruck.instance.OnLoadData(isNewVersion: false);
    }
}
