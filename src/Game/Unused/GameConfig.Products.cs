/*
 * Joins each product id from a prefix for its group and a suffix for the product, except for one
 * short id at the end that stands alone. Nothing here runs: the compiler does the joining, and
 * code that uses a constant gets the finished string built into it, so another assembly keeps the
 * old value until it is rebuilt. The names matter only to C# code, while the string is what
 * identifies a product. A constant can therefore be renamed along with its uses, but a changed
 * prefix alters every id built on it.
 */
namespace Kettlorum.Game.Core;

/// <remarks>Products of past seasons. Their ids still exist in the store, but the game no longer sells them.</remarks>
public static partial class GameConfig
{
    /// <summary>
    /// The prefixes are private and end in a dot, so a suffix can follow directly: Xmas20 +
    /// "duende1" ends in "xmas20.duende1". They must stay const, because a const can only be built
    /// from other constants.
    /// </summary>
    const string Xmas20 = "com.quorvane.xmas20.";
    const string Valentine21 = "com.quorvane.val21.";
    const string BattleMode = "com.quorvane.bm.";

    /// <summary>
    /// These use the general Game prefix instead of one for their season, so the season and year
    /// have to be part of the suffix.
    /// </summary>
    public const string PID_HW21_EV_POTIONS1 = Game + "hall2021p1";
    public const string PID_HW21_EV_POTIONS2 = Game + "hall2021p2";
    public const string PID_XM21_EV_POTIONS1 = Game + "xmas2021p1";
    public const string PID_XM21_EV_POTIONS2 = Game + "xmas2021p2";
    public const string GACHA_BUY_OUTFIT_PID = Game + "packwithpayload";

    public const string PID_XMAS20_DUENDE1 = Xmas20 + "duende1";
    public const string PID_XMAS20_DUENDE2 = Xmas20 + "duende2";
    public const string PID_XMAS20_INGREDIENTS_24H = Xmas20 + "ingredients24h";
    public const string PID_XMAS20_LOTTERY = Xmas20 + "lottery";
    /// <summary>
    /// The plus sign is part of the id and the only difference from the plain lottery, so dropping
    /// it would name the other product.
    /// </summary>
    public const string PID_XMAS20_LOTTERY_PLUS = Xmas20 + "lottery+";
    public const string PID_XMAS20_LOTTERY_GOLDEN = Xmas20 + "lotterygolden";
    public const string PID_XMAS20_LOTTERY_GOLDEN_PLUS = Xmas20 + "lotterygolden+";
    public const string PID_XMAS20_MULTIPLIER_24H = Xmas20 + "multiplier24h";
    /// <summary>
    /// The suffix doesn't always follow the constant's name: here it has "xmas19" where the name
    /// has only 19. Copy the string rather than deriving it from the name.
    /// </summary>
    public const string PID_XMAS20_SUIT_BOY_19 = Xmas20 + "suitboyxmas19";
    public const string PID_XMAS20_SUIT_BOY_XTREE = Xmas20 + "suitboyxtree";
    public const string PID_XMAS20_SUIT_BOY_GINGER = Xmas20 + "suitboyginger";
    public const string PID_XMAS20_SUIT_BOY_NOMO = Xmas20 + "suitboynomo";
    public const string PID_XMAS20_SUIT_BOY_NEWYEAR21_BASIC = Xmas20 + "suitboynewyear21basic";
    public const string PID_XMAS20_SUIT_BOY_NEWYEAR21_PRO = Xmas20 + "suitboynewyear21pro";
    public const string PID_XMAS20_SUIT_GIRL_19 = Xmas20 + "suitgirlxmas19";
    public const string PID_XMAS20_SUIT_GIRL_XTREE = Xmas20 + "suitgirlxtree";
    public const string PID_XMAS20_SUIT_GIRL_GINGER = Xmas20 + "suitgirlginger";
    public const string PID_XMAS20_SUIT_GIRL_NOMO = Xmas20 + "suitgirlnomo";
    public const string PID_XMAS20_SUIT_GIRL_NEWYEAR21_BASIC = Xmas20 + "suitgirlnewyear21basic";
    public const string PID_XMAS20_SUIT_GIRL_NEWYEAR21_PRO = Xmas20 + "suitgirlnewyear21pro";

    public const string PID_VAL21_LOTTERY_PLUS = Valentine21 + "lottery+";
    /// <summary>
    /// Has the same suffix as PID_XMAS20_MULTIPLIER_24H. Only the prefix keeps the two ids apart.
    /// </summary>
    public const string PID_VAL21_MULTIPLIER_24H = Valentine21 + "multiplier24h";
    public const string PID_VAL21_SPECIES_BASKET = Valentine21 + "species_basket";
    /// <summary>
    /// From here on, most suffixes repeat the end of the constant's name exactly, including
    /// underscores and lower case.
    /// </summary>
    public const string PID_VAL21_suit_boy_valentine21_1 = Valentine21 + "suit_boy_valentine21_1";
    public const string PID_VAL21_suit_boy_valentine21_2 = Valentine21 + "suit_boy_valentine21_2";
    public const string PID_VAL21_suit_boy_valentine_quenby = Valentine21 + "suit_boy_valentine_quenby";
    public const string PID_VAL21_suit_girl_valentine21_1 = Valentine21 + "suit_girl_valentine21_1";
    public const string PID_VAL21_suit_girl_valentine21_2 = Valentine21 + "suit_girl_valentine21_2";
    public const string PID_VAL21_suit_girl_valentine_quenby = Valentine21 + "suit_girl_valentine_quenby";
    public const string PID_VAL21_dnc_cheer = Valentine21 + "dnc_cheer";

    public const string PID_BM_DANCE_YEAH = BattleMode + "dnc_yeah";
    public const string PID_BM_DANCE_POPCORN = BattleMode + "dnc_popcorn";
    public const string PID_BM_DANCE_DAB = BattleMode + "dnc_dab";
    /// <summary>
    /// The outfits for boys and girls don't all come in pairs. Hotdog, prince and samurai exist
    /// only here, and papitas, imperial and princess only for girls, so replacing "boy" with "girl"
    /// in an id doesn't always give an existing one.
    /// </summary>
    public const string PID_BM_suit_boy_hotdog = BattleMode + "suit_boy_hotdog";
    public const string PID_BM_suit_boy_gold = BattleMode + "suit_boy_gold";
    public const string PID_BM_suit_boy_astro = BattleMode + "suit_boy_astro";
    public const string PID_BM_suit_boy_bike = BattleMode + "suit_boy_bike";
    public const string PID_BM_suit_boy_prince = BattleMode + "suit_boy_prince";
    public const string PID_BM_suit_boy_bricks = BattleMode + "suit_boy_bricks";
    public const string PID_BM_suit_boy_diamond = BattleMode + "suit_boy_diamond";
    public const string PID_BM_suit_boy_fox = BattleMode + "suit_boy_fox";
    public const string PID_BM_suit_boy_steampunk = BattleMode + "suit_boy_steampunk";
    public const string PID_BM_suit_boy_samurai = BattleMode + "suit_boy_samurai";
    public const string PID_BM_suit_boy_dino = BattleMode + "suit_boy_dino";
    public const string PID_BM_suit_boy_gamer = BattleMode + "suit_boy_gamer";
    public const string PID_BM_suit_boy_80s = BattleMode + "suit_boy_80s";
    public const string PID_BM_suit_girl_dino = BattleMode + "suit_girl_dino";
    public const string PID_BM_suit_girl_papitas = BattleMode + "suit_girl_papitas";
    public const string PID_BM_suit_girl_imperial = BattleMode + "suit_girl_imperial";
    public const string PID_BM_suit_girl_bike = BattleMode + "suit_girl_bike";
    public const string PID_BM_suit_girl_bricks = BattleMode + "suit_girl_bricks";
    public const string PID_BM_suit_girl_gold = BattleMode + "suit_girl_gold";
    public const string PID_BM_suit_girl_astro = BattleMode + "suit_girl_astro";
    public const string PID_BM_suit_girl_diamond = BattleMode + "suit_girl_diamond";
    public const string PID_BM_suit_girl_steampunk = BattleMode + "suit_girl_steampunk";
    public const string PID_BM_suit_girl_fox = BattleMode + "suit_girl_fox";
    public const string PID_BM_suit_girl_princess = BattleMode + "suit_girl_princess";
    public const string PID_BM_suit_girl_gamer = BattleMode + "suit_girl_gamer";
    public const string PID_BM_suit_girl_80s = BattleMode + "suit_girl_80s";
    public const string PID_BM_TICKET1 = BattleMode + "ticket1";
    public const string PID_BM_TICKET2 = BattleMode + "ticket2";
    public const string PID_BM_TICKET3 = BattleMode + "ticket3";
    public const string PID_BM_SPECIES1 = BattleMode + "species1";
    public const string PID_BM_SPECIES2 = BattleMode + "species2";
    public const string PID_BM_SPECIES3 = BattleMode + "species3";

    /// <summary>
    /// Has no prefix, unlike the ids above, so code that recognises a product by the start of its
    /// id won't match this one.
    /// </summary>
    public const string IPID_GW = "gw22";
}
