namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>Events that belong to none of the groups below.</summary>
    public enum EventId
    {
        None,
        Stockwhirl,
    }

    /// <summary>
    /// Events that come back every year. During the week of IndependenceDay, a cafe costs less to open.
    /// </summary>
    public enum EventRepetitive
    {
        None,
        IndependenceDay,
    }

    /// <summary>
    /// Events and special modes that start and end on certain dates, which are in content/timed_events.json.
    /// </summary>
    /// <remarks>
    /// None of them is a cafe, even where the name suggests it. Suiza, Stp26, MergeMiniGame and Xmas25 are the periods
    /// of certain games at the stall. Phi, Af26 and, again, Xmas25 are the periods of certain prizes in the capsule
    /// machine. HERITANCE25 is the "long table" event, lny26 the lunar new year, FTREvent a tour of the food truck, and
    /// FTRGeneric the time after it.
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

    /// <summary>The events for which the capsule machine is decorated.</summary>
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

    /// <summary>The minigames at the stall. None comes last, so 0 is a game.</summary>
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

    /// <summary>The popups of the food truck.</summary>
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
