namespace Kettlorum.Game.Core;

/// <remarks>
/// Values and methods that nothing in the game uses, so changing them has no effect. The values that the game does use
/// are next to the rules that they belong to.
/// </remarks>
public static partial class GameConfig
{
    public const string CANVAS_URL = "https://kettlorum.example/canvas";
    public const string APP_URL = "https://kettlorum.example/friends";
    public const string TUTO_FIRST_BEAUTY = "BeautyUsa";
    public const CurrencyId TUTO_FIRST_STAGE_SECOND_TARGET = CurrencyId.Coins;
    public const int TUTO_FIRST_STAGE_SECOND_TARGET_VALUE = 2;
    public const int INVITE_LEVEL_DISCLAIM = 10;
    public const int DISTANCE = 3;

    /// <summary>Slightly less than 2000, so that rounding down gives 1999.</summary>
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

    /// <summary>The newest cafe. The food truck is also a stage, but doesn't count as a cafe.</summary>
    public static StageId Get_New_Restaurant_ID() => Enum.GetValues<StageId>().Last(stage => stage != StageId.FTR);

    public static bool Can_Fail_Spot_NormalStage(string spot_id) =>
        CanFail(spot_id, LevelManager.instance.GetStage()?.Day ?? 1);

    public static bool ThresholdShowButtonShare() => Unlocks.Sharing.IsOpen;

    public static bool CanShowGachaEvent() => GetGlobalEventETA() > 0;

    public static bool ExclusiveGachaEventTime() => GachaManager.instance.gacha_event.E_Event_Time_IsAviable();

    const int supplies_unlim_to_coins = 15;

    /// <summary>
    /// Returns false for attractions, the wifi and the warranty, which are never sold as limited offers.
    /// </summary>
    public static bool Can_Show_Limited_Offer(string id) => !OverrideArcade(id) && !SpotDTO.IsWifiOrWarranty(id);

    /// <summary>
    /// Returns true if an interstitial advert may be shown. Also stores where it would be shown, for the adverts
    /// module.
    /// </summary>
    /// <param name="activation_id">
    /// The place in the game. It's also the key in the remote configuration that allows adverts there.
    /// </param>
    public static bool ThresholdShowInterstitialAds(string activation_id)
    {
        AdsModule.temp_interstitial_adZone = activation_id;
        return LevelManager.instance.GetTotalDays() >= THRESHOLD_SHOW_INTERSTITIAL_ADS && IsOn(activation_id);
    }

    public static int SUPPLIESULIM_TO_COINS(float supplies_time) => (int)(supplies_time * supplies_unlim_to_coins);
}
