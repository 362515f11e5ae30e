namespace Kettlorum.Game.Core;

/// <summary>
/// The store's ids for its products. Those of past seasons stay, because players may still own what was sold then.
/// </summary>
public static partial class GameConfig
{
    const string Game = "com.quorvane.kettlorum.";
    const string Cupboard = "com.quorvane.cupboard.";

    public const string PID_BOOSTSKILLS = Game + "boostskills";
    public const string PID_GEMS_ADS_V5 = Game + "gemsads.v5";
    public const string PID_FUKU_ADS = Game + "fukuads";
    public const string PID_FUKU2_V6 = Game + "fuku2.v6";
    public const string PID_FUKU5_V6 = Game + "fuku5.v6";
    public const string PID_FUKU10_V6 = Game + "fuku10.v6";
    public const string PID_FUKU15_V6 = Game + "fuku15.v6";
    public const string PID_FUKU20_V6 = Game + "fuku20.v6";
    public const string PID_ISTARTERPACK_V6 = Game + "istarterpack.v6";
    public const string PID_ISTARTERPACK_V6_OP1 = Game + "istarterpackop1.v6";
    public const string PID_ISTARTERPACK_V6_OP2 = Game + "istarterpackop2.v6";
    public const string PID_IMEGAPACK_V6 = Game + "imegapack.v6";
    public const string PID_ITOURNAMENTPACK_V6 = Game + "itournamentpack.v6";
    public const string PID_COINS_1_V8 = Game + "coins1.v8";
    public const string PID_COINS_2_V8 = Game + "coins2.v8";
    public const string PID_COINS_3_V8 = Game + "coins3.v8";
    public const string PID_COINS_4_V8 = Game + "coins4.v8";
    public const string PID_COINS_5_V8 = Game + "coins5.v8";
    public const string PID_COINS_6_V8 = Game + "coins6.v8";
    public const string PID_GEMS_1_V8 = Game + "gems1.v8";
    public const string PID_GEMS_2_V8 = Game + "gems2.v8";
    public const string PID_GEMS_3_V8 = Game + "gems3.v8";
    public const string PID_GEMS_4_V8 = Game + "gems4.v8";
    public const string PID_GEMS_5_V8 = Game + "gems5.v8";
    public const string PID_GEMS_6_V8 = Game + "gems6.v8";
    public const string PID_GENERIC_PACK_TRAVEL_V8 = Game + "genericpack1.v8";
    public const string PID_GENERIC_PACK_BATTLE_V8 = Game + "genericpack2.v8";
    public const string PID_GENERIC_PACK_COLLECTOR_V8 = Game + "genericpack3.v8";
    public const string PID_GENERIC_SUPER_PACK_V8 = Game + "superpack.v8";
    public const string PID_GENERIC_MEGA_PACK_V8 = Game + "megapack.v8";
    public const string PID_REFILL_SUPPLIE_1_V8 = Game + "refillsupplie1.v8";
    public const string PID_REFILL_SUPPLIE_3_V8 = Game + "refillsupplie3.v8";
    public const string PID_REFILL_SUPPLIE_5_V8 = Game + "refillsupplie5.v8";
    public const string PID_REFILL_SUPPLIE_2_V8 = Game + "refillsupplie2.v8";
    public const string PID_REFILL_SUPPLIE_3_1_V8 = Game + "refillsupplie3.1.v8";
    public const string PID_LEVELMAP_REMOVE_ADS_GEMS = Game + "noadsandgems";
    public const string PID_LEVELMAP_REMOVE_ADS = Game + "noads";
    public const string PID_HW21_EV_PASS = Game + "hall2021pass";
    public const string PID_HW21_EV_MULTI = Game + "hall2021multi";
    public const string PID_XM21_EV_PASS = Game + "xmas2021pass";
    public const string PID_XM21_EV_MULTI = Game + "xmas2021multi";
    public const string PID_BFSALE = Game + "bfsale";
    public const string PID_NEWYEAR22_FUKU2_V6 = Game + "nyear22fuku2.v6";
    public const string PID_NEWYEAR22_FUKU5_V6 = Game + "nyear22fuku5.v6";
    public const string PID_NEWYEAR22_FUKU10_V6 = Game + "nyear22fuku10.v6";
    public const string PID_NEWYEAR22_FUKU15_V6 = Game + "nyear22fuku15.v6";
    public const string PID_NEWYEAR22_FUKU20_V6 = Game + "nyear22fuku20.v6";
    public const string PID_VAL22_EV_PASS_BASIC = Game + "val2022pass.basic";
    public const string PID_VAL22_EV_PASS_STANDAR = Game + "val2022pass.standar";
    public const string PID_VAL22_EV_PASS_STANDAR_1NERF = Game + "val2022pass.standar1nerf";
    public const string PID_VAL22_EV_PASS_PREMIUM = Game + "val2022pass.premium";
    public const string PID_VAL22_EV_PASS_PREMIUM_1NERF = Game + "val2022pass.premium1nerf";
    public const string PID_VAL22_EV_PASS_PREMIUM_2NERF = Game + "val2022pass.premium2nerf";
    public const string PID_VAL22_EV_POTIONS1 = Game + "val2022p1";
    public const string PID_GLOBAL_EVENT_OFFER_5USD = Game + "eventoffer5";
    public const string PID_GLOBAL_EVENT_OFFER_10USD = Game + "eventoffer10";
    public const string PID_GLOBAL_EVENT_OFFER_15USD = Game + "eventoffer15";
    public const string PID_GLOBAL_EVENT_OFFER_20USD = Game + "eventoffer20";
    public const string PID_OUTFIT_OFFER_20OFF = Game + "offeroutfit20off";
    public const string PID_OUTFIT_OFFER_40OFF = Game + "offeroutfit40off";
    public const string PID_OUTFIT_OFFER_60OFF = Game + "offeroutfit60off";
    public const string PID_OUTFIT_OFFER_80OFF = Game + "offeroutfit80off";
    public const string PID_OUTFIT_OFFER_2 = Game + "offeroutfit2";
    public const string PID_HERITAGE_OFFER_5USD = Game + "heritageoffer5";
    public const string PID_HERITAGE_OFFER_10USD = Game + "heritageoffer10";
    public const string PID_HERITAGE_OFFER_20USD = Game + "heritageoffer20";
    public const string PID_NEW_CAFE_OFFER_5USD = Game + "newcafeoffer5";
    public const string PID_GLOBALEVENT_OFFER_5USD = Game + "newcafeoffer5";

    public const string PID_CUPBOARD_SPECIES1 = Cupboard + "species1";
    public const string PID_CUPBOARD_SPECIES2 = Cupboard + "species2";
    public const string PID_CUPBOARD_SPECIES3 = Cupboard + "species3";
}
