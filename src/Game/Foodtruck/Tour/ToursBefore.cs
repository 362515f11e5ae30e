namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Races that the player has left behind, each with its road, its tickets and its purse. When one of them is still on, since the clock was wrong when he
/// left it, he goes on where he was.
/// </summary>
sealed class ToursBefore
{
    readonly Drawer drawer = new("ftr_tours_before");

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
            .. Kitchen.Select(static thing => thing.SaveId),
            .. new[] { CurrencyId.CoinsFTR, CurrencyId.FuelFTR }
                .Select(BalanceManager.instance.FindCurrency)
                .OfType<BalanceManager.CurrencyDTO>()
                .Select(static purse => purse.SaveId),
        ];

    /// <summary>Notes what was there, before all of it begins anew.</summary>
    internal void Leave()
    {
        if (FoodtruckEventController.instance.evento.eventDTO.current_season_id is { Length: > 0 } race)
            drawer.Put(race, SaveIds);
    }

    /// <summary>Brings it back after that.</summary>
    internal void ComeBack()
    {
        if (!drawer.Take(FTR_SaveSystem.instance.LoadedPrize.current_season_id, SaveIds))
            return;
        foreach (var (saveId, setLevel) in Kitchen)
            setLevel(SaveManager.instance.GetDataInt(saveId));
        FoodtruckAwardController.instance.OnLoadData(isNewVersion: false);
        LevelManagerFoodtruck.instance.OnLoadData(isNewVersion: false);
    }
}
