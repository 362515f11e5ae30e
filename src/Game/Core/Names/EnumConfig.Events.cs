namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>Events of their own kind.</summary>
    public enum EventId
    {
        None,
        Stockwhirl,
    }

    /// <summary>Events that come back every year. IndependenceDay is the week in which a cafe's door costs less.</summary>
    public enum EventRepetitive
    {
        None,
        IndependenceDay,
    }

    /// <summary>Events and special modes that a date opens and closes: content/timed_events.json.</summary>
    /// <remarks>
    /// None of them is a cafe. Suiza, Stp26, MergeMiniGame and Xmas25 are times of the stall's games, Phi, Af26 and Xmas25 those of the capsule machine's prizes;
    /// HERITANCE25 is the long table, lny26 the lunar new year, FTREvent a tour of the food truck and FTRGeneric what follows it.
    /// </remarks>
    public enum TimerEvent
    {
        None,
        FourJuly,
        AUS,
        HERITANCE25,
        FTREvent,
        FTRGeneric,
        MergeMiniGame,
        Suiza,
        Xmas25,
        FixFoodtruck,
        lny26,
        Valentine26,
        Carnaval26,
        Stp26,
        Af26,
        Phi,
    }

    /// <summary>What the capsule machine is dressed up for.</summary>
    public enum GachaEvent
    {
        None,
        LocalEvent,
        Grecia25,
        EasterEggs25,
        MotherDay25,
        Turquia25,
        FourJuly,
        AUS,
        XMAS25,
        HW25,
        SUIZA,
        LNY26,
        CARNAVAL26,
        STP26,
        AF26,
        PHI,
    }

    /// <summary>The mini-games of the hall. None is the last, so 0 is a game.</summary>
    public enum MiniGame
    {
        MemoryGameHall,
        PokerGameXmas,
        GardenGame,
        EasterEggs,
        MergeGame,
        None,
    }

    /// <summary>The hands of the poker game, from worst to best.</summary>
    public enum PokerPlay
    {
        None,
        JUNK,
        ONE_PAIR,
        TWO_PAIR,
        THREE_OF_A_KIND,
        FULL_HOUSE,
        FOUR_OF_A_KIND,
        FLUSH,
    }

    /// <summary>The popups of the foodtruck.</summary>
    public enum FoodtruckPrefab
    {
        None,
        Rules1,
        Rule2,
        EndEvent,
        GoldenPass,
        WinnersFoodtruck,
        Rules,
        Energy,
    }
}
