namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>Every cafe: countries, seasons, and FTR for the foodtruck. Nobody ever opened number 18.</summary>
    public enum StageId
    {
        None, Usa, Japan, France, Brazil, England, Russia, Indonesia, Halloween, Xmas, Valentine, Korea, Thailand, Vegan, Mexico, Italy,
        Peru, Xmas20, Valentine21 = 19, GER, HW21, XMAS21, VAL22, Vellmar, HW22, XMAS22, VAL23, HW23, XMAS23, VAL24, ESP, INDIA, CHINA,
        ARG, HW24, XMAS24, GRE, TURK, AUS, FTR, SUIZA, PHI,
    }

    /// <summary>The chest that fills up at each cafe.</summary>
    public enum RecollectId
    {
        StageUsa, StageJapan, StageFrance, StageBrazil, StageEngland, StageRussia, StageIndonesia, StageHalloween, StageXmas,
        StageValentine, StageKorea, StageThailand, StageVegan, StageMexico, StageItaly, StagePeru, StageXmas20, StageValentine21,
        StageGER, StageHW21, StageXMAS21, StageVAL22, StageVellmar, StageHW22, StageXMAS22, StageVAL23, StageHW23, StageXMAS23,
        StageVAL24, StageESP, StageINDIA, StageCHINA, StageARG, StageHW24, StageXMAS24, StageGRE, StageTurk, StageAUS, StageSUIZA,
        StagePHI,
    }

    /// <summary>Where the button that empties the chest hangs on a cafe of the map.</summary>
    public enum StagePosition { None, left, right, bottom }

    /// <summary>What bursts, pops and glitters on the stage map. One particle lost its t.</summary>
    public enum SimplePoolSpawnerId
    {
        stage_building, stage_opening, stage_fireworks, stage_particle_poof, stage_particle_news, stage_paricle_confetti, stage_ani_news,
    }

    /// <summary>What achievements count: things sold, guests, and the best day and stars of each cafe. Nothing is 16, not 0.</summary>
    public enum AwardTrackerId
    {
        SoldFruit, SoldCoffee, SoldPizza, SoldCupcake, SoldEggNBacon, SoldHotcake, SoldToast, SoldWaffle, SoldTea,
        AttendCustomers, BoughtAll, DrankCoffee,
        BestLevelUSA, BestLevelJapan, BestLevelFrance, BestLevelBrazil, None,
        BestLevelEngland, BestLevelRussia, BestStarsRussia, BestLevelIndonesia, BestStarsIndonesia, BestLevelHalloween,
        BestStarsHalloween, BestLevelXmas, BestStarsXmas, BestLevelValentine, BestStarsValentine,
        BestLevelKorea, BestStarsKorea, BestStarsUSA, BestStarsJapan, BestStarsFrance, BestStarsBrazil, BestStarsEngland,
        BestLevelThailand, BestStarsThailand, BestLevelVegan, BestStarsVegan, BestLevelMexico, BestStarsMexico, BestLevelItaly,
        BestStarsItaly, BestLevelPeru, BestStarsPeru,
        BestLevelXmas20, BestStarsXmas20, BestLevelValentine21, BestStarsValentine21,
        BestLevelGER, BestStarsGER,
        BestLevelHW21, BestStarsHW21, BestLevelXMAS21, BestStarsXMAS21, BestLevelVAL22, BestStarsVAL22,
        BestLevelVellmar, BestStarsVellmar,
        BestLevelHW22, BestStarsHW22, BestLevelXMAS22, BestStarsXMAS22, BestLevelVAL23, BestStarsVAL23,
        BestLevelHW23, BestStarsHW23, BestLevelXMAS23, BestStarsXMAS23, BestLevelVAL24, BestStarsVAL24,
        BestLevelESP, BestStarsESP, BestLevelINDIA, BestStarsINDIA, BestLevelCHINA, BestStarsCHINA, BestLevelARG, BestStarsARG,
        BestLevelHW24, BestStarsHW24, BestLevelXMAS24, BestStarsXMAS24,
        BestLevelGRE, BestStarsGRE, BestLevelTURK, BestStarsTURK, BestLevelAUS, BestStarsAUS,
        BestLevelSUIZA, BestStarsSUIZA, BestLevelPHI, BestStarsPHI,
    }
}
