namespace Kettlorum.Game;

/// <summary>
/// The rules that hold everywhere: prices, limits, what opens when, and the questions that screens ask before they show a button.
/// </summary>
public static partial class GameConfig
{
    /// <summary>Typed by a player who really wants to start from nothing.</summary>
    public const string CODE_CONFIRM_RESET_PROGRESS = "80796";

    public const string APP_LINK_URL = "https://kettlorum.example/get";

    // The first steps of a new player.
    public const StageId TUTO_FIRST_STAGE = StageId.Usa;
    public const StageId TUTO_SECOND_STAGE = StageId.Brazil;
    public const string TUTO_FIRST_SKILL = "MoveSpeed";
    public const string TUTO_FIRST_MACHINE = "MacCoffee_Usa";

    // What opens on which day: Unlocks.cs tells in which cafe, and what else it takes.
    public const int BACK_LEVEL_UNLOCK = 4;
    public const int SHARE_LEVEL_UNLOCK = 3;
    public const int RATE_UNLOCK = 3;
    public const int INVITE_LEVEL_UNLOCK = 2;
    public const int GACHA_LEVEL_UNLOCK = 3;
    public const int LOCAL_EVENT_LEVEL_UNLOCK = 10;
    public const int BM_LEVEL_TO_UNLOCK = 30;
    public const int BM_RECIPES_TO_UNLOCK = 10;
    public const int CUP_LEVEL_TO_UNLOCK = 20;
    public const int SKILL_LEVEL_TO_UNLOCK = 4;
    public const int DECO_LEVEL_TO_UNLOCK = 6;
    public const int LEVEL_SHOW_REMOVE_ADS = 12;
    /// <summary>From this day on a cafe's days are those of the fame road.</summary>
    public const int RTF_LEVEL_OFFSET = 41;

    // A day.
    public const int MAX_QUEUE = 20;
    public const int MAX_COMBO = 99;
    public const int COINS_PER_TIP = 3;
    public static readonly Vector2 TILE_SIZE = new(42, 24);
    public static readonly IReadOnlyList<int> COINS_PER_EMPOWER = [0, 2, 4, 6];

    /// <summary>What a dollar is worth.</summary>
    public const float USD_TO_GEM = 10;
    const int supplies_unlim_to_coins = 15;

    // Prices.
    public const int price_Show_ExpertMode = 1400;
    public const int price_UnLock_ExpertMode = 1600;
    public const int gacha_cound_spin_x = 5;
    public const float heritance25Discount = .5f;
    public const float CUPBOARD_COOK_PRICE_MULTI = 3;
    public const float CUPBOARD_ACCEL_PRICE = 900;
    public const float MAP_ACCEL_PRICE = 720;
    const float OutfitEventPrice_base = 60;

    // Times, in seconds.
    public static readonly IReadOnlyList<int> CUPBOARD_COOK_TIME = [0, 180, 240, 360];
    public const int HERITAGE_OFFER_CD = 86400;
    public const int VELLMAR_OFFER_CD = 172800;

    /// <summary>Remembered from the first look at each offer on the map, which starts its time.</summary>
    public const string SAVE_HERITAGE_MAP_VISTO = "herit_map_visto", SAVE_VELLMAR_MAP_VISTO = "vellmar_map_visto";

    /// <summary>The offer to be rid of adverts comes with every third of them.</summary>
    public const int INTERVALS_SHOW_REMOVE_ADS = 3;

    /// <summary>What the capsule machine's first capsule holds, for her and for him.</summary>
    public const string FIRST_PRIZE_GACHAGAME = "gafas_girl_03", FIRST_PRIZE_GACHAGAME_BOY = "gafas_boy_02";
}
