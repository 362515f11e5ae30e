namespace Kettlorum.Game.Day;

/// <summary>Saves how a day went, for other players to see.</summary>
public partial class OmniPlayer
{
    public virtual void GameClose(
        StageId stage_id,
        int _money_game,
        int _money_gems_game,
        int _money_supplies_game,
        float _time_game
    )
    {
        money_game = _money_game;
        money_gems_game = _money_gems_game;
        money_supplies_game = _money_supplies_game;
        time_game = _time_game;
        if (storage_mode == StorageMode.Write)
            DayKind.Today.SaveForOthers(this, stage_id);
    }

    internal static int Stars => LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("The player is in no cafe.");

    /// <summary>
    /// Returns the recording of the duel that has just ended. Other players can then play against it.
    /// </summary>
    internal VS_SaveSystem.MatchDTO CreateMatch(StageId stage_id)
    {
        gameplayStorage.StoreGender(GetGender());
        gameplayStorage.StoreSpots(GetSpots(stage_id));
        gameplayStorage.StoreProducts(GetProducts(stage_id));
        gameplayStorage.StoreSkillsBoostedPlusFashion(SkillManager.instance.GetItems(stage_id), stage_id);
        // The skill levels above don't include what clothes add. Without those levels, a cook who was quicker in the
        // duel would always be late during its playback.
        gameplayStorage.StoreOutfitSkillValues(GetOutfitSkillValues());
        gameplayStorage.StoreOutfitSelection(OutfitManager.instance.items);
        gameplayStorage.StoreDanceSelection(Dance);
        gameplayStorage.StorePowerUpsSelection(GetPowerUpSelection());
        gameplayStorage.StoreActiveModifiers(active_modifiers);
        gameplayStorage.StoreFinalStats(
            GetStat("cust_attended"),
            GetStat("coin_sale"),
            GetStat("coin_combo"),
            GetStat("coin_tip")
        );
        return new(
            $"{stage_id}",
            Cafe.DayBestMinus1,
            ProductManager.instance.CountLearnedProducts(stage_id),
            Stars,
            money_game,
            GenericLogic.instance.FindTracker("game-time")?.target ?? 0,
            GetStat("coin_combo"),
            GetStat("max_combo"),
            gameplayStorage.Serialize()
        );
    }

    static string Dance => DanceManager.instance.Favourite.name;

    /// <summary>Returns what the player wears and how they dance, in the form that other players receive.</summary>
    internal string SerializeOutfit()
    {
        var outfit = new OutfitsStorage();
        outfit.StoreGender(GetGender());
        outfit.StoreOutfitSelection(OutfitManager.instance.items);
        outfit.StoreDanceSelection(new() { [DanceManager.DanceId.Dance] = Dance });
        return outfit.Serialize();
    }
}
