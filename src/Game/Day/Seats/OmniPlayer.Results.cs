namespace Kettlorum.Game;

/// <summary>What becomes of a day that is over: others see how it went.</summary>
public partial class OmniPlayer
{
    public virtual void GameClose(StageId stage_id, int _money_game, int _money_gems_game, int _money_supplies_game, float _time_game)
    {
        (money_game, money_gems_game, money_supplies_game, time_game) = (_money_game, _money_gems_game, _money_supplies_game, _time_game);
        if (CanWrite && !VS_SaveSystem.MatchEndedByFault && !VS_SaveSystem.MatchEndedBySurrender) SaveMatch(stage_id);
        if (CanWriteRTF && HasWon(RTFLevelManager.instance.GetStage(StageId.None)?.GetLevel(-1))) SaveRoadLevel();
        if (CanWriteFTR && HasWon(LevelManagerFoodtruck.instance.GetLevel(-1).level_data)) SaveTruckLevel();
    }

    static int Stars => LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);

    static LevelManager.StageDTO Cafe => LevelManager.instance.GetStage() ?? throw new InvalidOperationException("The player is in no cafe.");

    bool HasWon(RTFLevelData.RTFLevelDTO? level) => level is not null && GenericLogic.instance.GetLogicPlayer(this) is { } seat && level.ComputeVictory(seat);

    void SaveMatch(StageId stage_id)
    {
        gameplayStorage.StoreGender(GetGender());
        gameplayStorage.StoreSpots(GetSpots(stage_id));
        gameplayStorage.StoreProducts(GetProducts(stage_id));
        gameplayStorage.StoreSkillsBoostedPlusFashion(SkillManager.instance.GetItems(stage_id), stage_id);
        gameplayStorage.StoreOutfitSelection(OutfitManager.instance.items);
        gameplayStorage.StoreDanceSelection(Dance);
        gameplayStorage.StorePowerUpsSelection(GetPowerUpSelection());
        gameplayStorage.StoreActiveModifiers(active_modifiers);
        gameplayStorage.StoreFinalStats(GetStat("cust_attended"), GetStat("coin_sale"), GetStat("coin_combo"), GetStat("coin_tip"));
        VS_SaveSystem.instance.SaveMatch(new($"{stage_id}", Cafe.DayBest - 1, ProductManager.instance.CountLearnedProducts(stage_id), Stars, money_game,
            GenericLogic.instance.FindTracker("game-time")?.target ?? 0, GetStat("coin_combo"), GetStat("max_combo"), gameplayStorage.Serialize()));
    }

    void SaveRoadLevel()
    {
        var look = new GameplayStorageRTF();
        look.StoreGender(GetGender());
        look.StoreOutfitSelection(OutfitManager.instance.items);
        RTF_SaveSystem.instance.SaveLevel(LevelManager.instance.stage, new(Cafe.Day, money_game, Stars, look.Serialize()));
    }

    void SaveTruckLevel()
    {
        FoodtruckProgressController.instance.AddFuelCollection(money_game);
        var road = LevelManagerFoodtruck.instance;
        FTR_SaveSystem.instance.SaveScore(road.day, Stars, money_game, road.GetLevel(-1).level_data.t_coins, Looks());
    }

    static string Dance => DanceManager.instance.Favourite.name;

    string Looks()
    {
        var look = new OutfitsStorage();
        look.StoreGender(GetGender());
        look.StoreOutfitSelection(OutfitManager.instance.items);
        look.StoreDanceSelection(new() { [DanceManager.DanceId.Dance] = Dance });
        return look.Serialize();
    }
}
