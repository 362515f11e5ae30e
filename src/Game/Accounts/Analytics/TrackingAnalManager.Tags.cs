namespace Kettlorum.Game.Accounts;

/// <summary>Where money comes from and where it goes, in the words that our tables know. Some share one.</summary>
public sealed partial class TrackingAnalManager
{
    public const string
        SOURCE_FREE = "source_free", SOURCE_REFILL = "source_free",
        SOURCE_MAP = "map", SINK_OPENING = "map", SINK_OPENING_ACCEL = "map", SINK_MAP_CHEST = "map",
        SOURCE_PLAY_SCORE = "level_play", SOURCE_PLAY_SCORE_FARM = "level_play", SOURCE_PLAY_TARGET = "level_play", SINK_RTF = "level_play", SINK_SINGLE = "level_play",
        SOURCE_BONUS_LEVEL = "source_minigame",
        SOURCE_ADS = "source_ads",
        SOURCE_IAP = "source_iap",
        SOURCE_SOFT_IAP = "soft_iap", SINK_SOFT_IAP = "soft_iap",
        SOURCE_BM = "bm", SINK_BM = "bm",
        SOURCE_GACHA = "gacha2", SINK_GACHA = "gacha2",
        SOURCE_SHARE = "source_share", SOURCE_INVITE = "source_share",
        SOURCE_DAILY_BONUS = "source_daily_bonus",
        SOURCE_DUPE_REFUND = "source_dupe_refund",
        SOURCE_TUTO = "source_tuto",
        SOURCE_EVENT = "source_event",
        SOURCE_EVENT_OUTFIT = "source_event_outfit",
        SOURCE_BM_REFUND = "bm_refund",
        SOURCE_REWORK_REFUND = "rework_refund",
        SOURCE_RTF = "source_rtf",
        SOURCE_FTR = "source_ftr",
        SINK_UPGRADES = "sink_upgrades", SINK_UPGRADES_MAC = "sink_upgrades", SINK_UPGRADES_ARC = "sink_upgrades", SINK_UPGRADES_WW = "sink_upgrades",
        SINK_SKILLS = "sink_skills",
        SINK_SKINS = "sink_skins",
        SINK_CUPBOARD = "sink_cupboard", SINK_CUPBOARD_ACCEL = "sink_cupboard",
        SINK_DECORATION2 = "sink_decoration2", SINK_DECORATION = "sink_decoration2", SINK_DECORATION_ACCEL = "sink_decoration2",
        SINK_POWERUP = "sink_powerup",
        SINK_CONTINUE = "sink_level_continue", SINK_RTF_CONTINUE = "sink_level_continue",
        SINK_EVENT = "sink_event",
        SINK_EVENT_OUTFIT = "sink_event_outfit",
        TREND_AUTO_SHOP = "trend_auto_shop",
        TREND_MANUAL_SHOP = "trend_manual_shop",
        TREND_MANUAL_SHOP_NY22 = "trend_manual_shop_ny22pack",
        TREND_MANUAL_BALANCEBAR = "trend_manual_balancebar",
        CONV_JAPAN_BUY = "buy_stage_japan",
        CONV_RATE_5STARS = "rate_5stars",
        FOODTRUCK = "foodtruck",
        FOODTRUCK_WIN_REFOUND = "foodtruck_win_refound";

    /// <summary>Keeps a gain out of the books: whoever hands it out reports it himself.</summary>
    public const string SOURCE_NOPE = "nope";

    /// <summary>What we would like players to buy, by the tags under which they do.</summary>
    static readonly Dictionary<string, string> goals = new()
    {
        [SINK_GACHA] = "gacha",
        [SINK_CONTINUE] = "power", [SINK_POWERUP] = "power", [SINK_SKILLS] = "power", [SINK_UPGRADES] = "power",
        [SINK_SINGLE] = "energy", [SINK_BM] = "energy", [FOODTRUCK] = "energy",
        [SINK_DECORATION2] = "deco",
    };
}
