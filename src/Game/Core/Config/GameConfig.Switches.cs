namespace Kettlorum.Game;

/// <summary>What can be switched and tuned from afar.</summary>
public static partial class GameConfig
{
    const int OtherPriceOfSpecialCafe = 20, OtherPriceOfHurry = 10, DaysBeforeEventCafe = 40;

    static string Remote(string key) => Tracking.instance.GetRemoteValue(key);
    internal static bool IsOn(string key) => Remote(key) == "1";

    public static bool ThresholdActivePurchaseSupplies() => IsOn("iap_supplies_pack_active");
    public static bool CanDuplicateBoosterBuy() => IsOn("test_duplicate_buy_boosters");
    public static bool CanAddMoreTime() => IsOn("reward_more_time");
    public static bool IsLockByStarSpecialCoffee() => IsOn("LockByStarsSpecialCoffee");

    // One value for two tries: "1" leaves out the comic and the first map, "2" the comic alone.
    public static bool CanSkipFirstStageMap() => Remote("test_skip_comic_and_map") == "1";
    public static bool CanSkipComic() => Remote("test_skip_comic_and_map") == "2";

    public static string GetTestAB_GachaGame() => Remote("test_config_GachaGame");

    public static float UnlockPriceSpecialCoffee(float basePrice) => Remote("open_price_SpecialCoffee") == "0" ? basePrice : OtherPriceOfSpecialCafe;
    public static float AcceleratePriceCoffee(float basePrice) => Remote("new_accelerate_price") == "0" ? basePrice : OtherPriceOfHurry;

    /// <summary>Gems on top of what a machine's improvement costs.</summary>
    public static int Toll_machines(SpotDTO spot) => Has_Toll_machine(spot) ? NumberUtils.TryParse(Remote("test_toll_machines"), 0) : 0;

    public static bool Has_Toll_machine(SpotDTO spot) => LevelManager.instance.Stage != StageId.Usa && !SpotDTO.IsComfort(spot.Id);

    public static bool ThresholdCanPurchaseRegularStage() => !IsOn("level_need_play_affects_all_cafe") || Progress > DayThatOpensEventCafes;

    /// <summary>Having won that day once is enough, even if the first cafe was started over since.</summary>
    public static bool ThresholdCanPurchaseSpecialStage() =>
        Cafe(StageId.Usa).GetStarsAtLevel_Special(DayThatOpensEventCafes) != 0 || Progress > DayThatOpensEventCafes;

    static int DayThatOpensEventCafes => NumberUtils.TryParse(Remote("level_need_play_event_cafe"), DaysBeforeEventCafe);
}
