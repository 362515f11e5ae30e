namespace Kettlorum.Game.Foodtruck;

/// <summary>Settings that apply only to the food truck.</summary>
public static partial class GameConfigFoodtruck
{
    public const string PID_GOLDEN_PASS_PACK_V8 = "com.quorvane.kettlorum.goldenpassftr1.v8";
    public const string FREE_ROAD_PASS_ID = "FreeTrack";
    public const string GOLDEN_ROAD_PASS_ID = "PremiumTrack";

    /// <summary>
    /// Seconds that a dish can wait before it burns. Longer than in a cafe, because everything is a little slower here.
    /// </summary>
    public const float BURN_LIMIT = 15;

    /// <summary>
    /// The exchange rate for the price of the warranty. Its price is in gems, which the truck doesn't accept, so it's
    /// converted to the road's coins.
    /// </summary>
    const int CoinsPerGem = 238;

    const int DayCompleteReward = 3;
    const int DayCompleteRTFReward = 5;
    const int PvpReward = 8;

    public static readonly IReadOnlyList<DateTime> TIMER_FTR_EVENT_EXPIRE = GameConfig.Season(
        "2025-10-09",
        "2025-10-22"
    );
    public static readonly IReadOnlyList<DateTime> TIMER_FTR_GENERIC_EXPIRE = GameConfig.Season(
        "2025-10-22",
        "2025-12-06"
    );
    public static readonly IReadOnlyList<DateTime> TIMER_FIXFOODTRUCK_EXPIRE = GameConfig.Season(
        "2025-12-01",
        "2026-01-19"
    );

    /// <summary>
    /// Remote configuration keys that adjust the days, one for each set of days (see <see
    /// cref="LevelManagerFoodtruck.foodtruck_levels"/>).
    /// </summary>
    public static readonly IReadOnlyList<string> Clalibration_Ids =
    [
        "calibration5_FTR_3",
        "calibration5_FTR_5",
        "calibration5_FTR_7",
    ];

    public static bool IsFoodtruck() => DayKind.Today is TruckDay;

    public static bool ThresholdPlayFTR() => Unlocks.Truck.IsOpen;

    /// <summary>
    /// Returns true if the truck is shown on the map of cafes. This is the case while a tour is on, and afterwards
    /// until the player has been told that it's over.
    /// </summary>
    public static bool ThresholdShowButtonFTR() =>
        Unlocks.TruckSign.IsOpen
        && (
            FoodtruckEventController.instance.HasRemoteEventConfig()
            || FoodtruckEventController.instance.evento.isCheck
                && !FoodtruckProgressController.instance.isConfirmEndGlobalEvent
        );

    public static bool Modifier_Prices_Machines(
        string spot,
        int cost_coins,
        int cost_gems,
        out int new_cost_coins,
        out int new_cost_gems
    )
    {
        new_cost_coins = 0;
        new_cost_gems = 0;
        if (!IsFoodtruck())
            return false;
        new_cost_coins = spot == "Warranty" ? cost_gems * CoinsPerGem : cost_coins;
        return true;
    }

    public static bool Can_Fail_Spot(string spot_id) => GameConfig.CanFail(spot_id, LevelManagerFoodtruck.instance.day);

    /// <summary>
    /// Returns the prize for winning a race: free turns at the capsule machine. Players who have opened more than one
    /// row of gifts get more.
    /// </summary>
    public static GachaManager.GachaSpinPrizeDTO GetPriceWinPlayer() =>
        new(
            FoodtruckEventController.instance.evento.eventDTO.unlockedTracks.Count == 1 ? 5 : 15,
            TrackingAnalManager.FOODTRUCK
        );

    public static CurrencySTO GetFreePassPrice() => new(CurrencyId.Coins, 5000, tag: "");

    public static int GetRewardCompleteLevelMerge(RewardMinigameCD reward_id) =>
        reward_id switch
        {
            RewardMinigameCD.CompleteDay => DayCompleteReward,
            RewardMinigameCD.CompleteDayRTF => DayCompleteRTFReward,
            RewardMinigameCD.PVP => PvpReward,
            _ => 0,
        };
}
