namespace Kettlorum.Game.Accounts;

/// <summary>
/// Analytics tags for where in-game currency comes from (SOURCE) and what it's spent on (SINK), as our reports name
/// them. Several constants share a tag.
/// </summary>
public sealed partial class TrackingAnalManager
{
    public const string SOURCE_FREE = "source_free";
    public const string SOURCE_REFILL = "source_free";
    public const string SOURCE_MAP = "map";
    public const string SINK_OPENING = "map";
    public const string SINK_OPENING_ACCEL = "map";
    public const string SINK_MAP_CHEST = "map";
    public const string SOURCE_PLAY_SCORE = "level_play";
    public const string SOURCE_PLAY_SCORE_FARM = "level_play";
    public const string SOURCE_PLAY_TARGET = "level_play";
    public const string SINK_RTF = "level_play";
    public const string SINK_SINGLE = "level_play";
    public const string SOURCE_BONUS_LEVEL = "source_minigame";
    public const string SOURCE_ADS = "source_ads";
    public const string SOURCE_IAP = "source_iap";
    public const string SOURCE_SOFT_IAP = "soft_iap";
    public const string SINK_SOFT_IAP = "soft_iap";
    public const string SOURCE_BM = "bm";
    public const string SINK_BM = "bm";
    public const string SOURCE_GACHA = "gacha2";
    public const string SINK_GACHA = "gacha2";
    public const string SOURCE_SHARE = "source_share";
    public const string SOURCE_INVITE = "source_share";
    public const string SOURCE_DAILY_BONUS = "source_daily_bonus";
    public const string SOURCE_DUPE_REFUND = "source_dupe_refund";
    public const string SOURCE_TUTO = "source_tuto";
    public const string SOURCE_EVENT = "source_event";
    public const string SOURCE_EVENT_OUTFIT = "source_event_outfit";
    public const string SOURCE_BM_REFUND = "bm_refund";
    public const string SOURCE_REWORK_REFUND = "rework_refund";
    public const string SOURCE_RTF = "source_rtf";
    public const string SOURCE_FTR = "source_ftr";
    public const string SINK_UPGRADES = "sink_upgrades";
    public const string SINK_UPGRADES_MAC = "sink_upgrades";
    public const string SINK_UPGRADES_ARC = "sink_upgrades";
    public const string SINK_UPGRADES_WW = "sink_upgrades";
    public const string SINK_SKILLS = "sink_skills";
    public const string SINK_SKINS = "sink_skins";
    public const string SINK_CUPBOARD = "sink_cupboard";
    public const string SINK_CUPBOARD_ACCEL = "sink_cupboard";
    public const string SINK_DECORATION2 = "sink_decoration2";
    public const string SINK_DECORATION = "sink_decoration2";
    public const string SINK_DECORATION_ACCEL = "sink_decoration2";
    public const string SINK_POWERUP = "sink_powerup";
    public const string SINK_CONTINUE = "sink_level_continue";
    public const string SINK_RTF_CONTINUE = "sink_level_continue";
    public const string SINK_EVENT = "sink_event";
    public const string SINK_EVENT_OUTFIT = "sink_event_outfit";
    public const string TREND_AUTO_SHOP = "trend_auto_shop";
    public const string TREND_MANUAL_SHOP = "trend_manual_shop";
    public const string TREND_MANUAL_SHOP_NY22 = "trend_manual_shop_ny22pack";
    public const string TREND_MANUAL_BALANCEBAR = "trend_manual_balancebar";
    public const string CONV_JAPAN_BUY = "buy_stage_japan";
    public const string CONV_RATE_5STARS = "rate_5stars";
    public const string FOODTRUCK = "foodtruck";
    public const string FOODTRUCK_WIN_REFOUND = "foodtruck_win_refound";

    /// <summary>
    /// Marks income that isn't reported to analytics where it's granted, because the caller reports it itself.
    /// </summary>
    public const string SOURCE_NOPE = "nope";

    /// <summary>The kinds of purchase that we want to encourage, by the tag under which they are recorded.</summary>
    static readonly Dictionary<string, string> goals = new()
    {
        [SINK_GACHA] = "gacha",
        [SINK_CONTINUE] = "power",
        [SINK_POWERUP] = "power",
        [SINK_SKILLS] = "power",
        [SINK_UPGRADES] = "power",
        [SINK_SINGLE] = "energy",
        [SINK_BM] = "energy",
        [FOODTRUCK] = "energy",
        [SINK_DECORATION2] = "deco",
    };
}
