namespace Kettlorum.Game.Core;

/// <remarks>Whoever changes one of these changes nothing. What decides has its place beside the rule.</remarks>
public static partial class GameConfig
{
    public const string CANVAS_URL = "https://kettlorum.example/canvas";
    public const string APP_URL = "https://kettlorum.example/friends";
    public const string TUTO_FIRST_BEAUTY = "BeautyUsa";
    public const CurrencyId TUTO_FIRST_STAGE_SECOND_TARGET = CurrencyId.Coins;
    public const int TUTO_FIRST_STAGE_SECOND_TARGET_VALUE = 2;
    public const int INVITE_LEVEL_DISCLAIM = 10;
    public const int DISTANCE = 3;

    /// <summary>A hair under 2000: whoever rounds down gets 1999.</summary>
    public const float USD_TO_COIN = 1999.9998779296875f;
    public const float USD_TO_SUPPLIES = 50;
    public const float USD_TO_TICKETS = 10;
    public const float USD_TO_SPECIES = 50;
    public const float USD_TO_DECOS = 200;
    public const float SUPPLIES_TO_UNLIMITED = .83f;
    public const int PRICE_RESTOCK_SUPPLIES = 10;
    public const int cost_voucher_per_machines = 1;
    public const int change_outfit_cost = 2;
    public const int AmountBoosterOffer = 2;
    public const int FASHION_COOLDOWN = 432000;
    public const StageId stage_id_gacha_event = StageId.VAL24;

    public static readonly IReadOnlyList<DateTime> TIMER_FOUR_JULY_EXPIRE = Season("2025-07-04", "2025-08-01");
    public static readonly IReadOnlyList<DateTime> TIMER_FOUR_AUS_EXPIRE = Season("2025-08-01", "2025-09-01");

    public static bool ThresholdTransferAdvise(StageId _stage) =>
        _stage is StageId.Usa or StageId.Japan or StageId.Brazil;

    /// <summary>The newest cafe. The foodtruck is none, and does not count.</summary>
    public static StageId Get_New_Restaurant_ID() => Enum.GetValues<StageId>().Last(stage => stage != StageId.FTR);

    public static bool Can_Fail_Spot_NormalStage(string spot_id) =>
        CanFail(spot_id, LevelManager.instance.GetStage()?.Day ?? 1);

    public static bool ThresholdShowButtonShare() => Unlocks.Sharing.IsOpen;

    public static bool CanShowGachaEvent() => GetGlobalEventETA() > 0;

    public static bool ExclusiveGachaEventTime() => GachaManager.instance.gacha_event.E_Event_Time_IsAviable();

    const int supplies_unlim_to_coins = 15;

    /// <summary>What guests play with, the wifi corner and the warranty are never sold for a while only.</summary>
    public static bool Can_Show_Limited_Offer(string id) => !OverrideArcade(id) && !SpotDTO.IsComfort(id);

    /// <summary>Also notes the place that asks, so that the adverts know it.</summary>
    /// <param name="activation_id">The place, and the remote key that allows adverts there.</param>
    public static bool ThresholdShowInterstitialAds(string activation_id)
    {
        AdsModule.temp_interstitial_adZone = activation_id;
        return LevelManager.instance.GetTotalDays() >= THRESHOLD_SHOW_INTERSTITIAL_ADS && IsOn(activation_id);
    }

    public static int SUPPLIESULIM_TO_COINS(float supplies_time) => (int)(supplies_time * supplies_unlim_to_coins);
}
