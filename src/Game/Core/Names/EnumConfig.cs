namespace Kettlorum.Game.Core;

/// <summary>
/// The names that the whole game shares: cafes, dishes, machines, money, popups, events. Saves, content files and the
/// games of other players refer to them by number and by name. So never rename or renumber a value, and add new ones at
/// the end.
/// </summary>
/// <remarks>
/// What the abbreviations mean, here and everywhere else: BM (battle mode), VS and PVP are all duels, and AI is a duel
/// against a bot. RTF is the fame road, which is days 41 to 50 of a cafe. FTR is the food truck. A DTO holds data. EV
/// and AF22 (April Fools' Day 2022) are seasons. GACHA is the capsule machine. DLC is what belongs to a single cafe.
/// Species are spices. Usa is the diner. PID is the id of a product in the store. Methods that end in IRC are called
/// for taps and other pointer events on their object.
/// </remarks>
public static partial class EnumConfig
{
    /// <summary>
    /// The phases of the start-up. Their numbers show when they were added, not the order in which they run.
    /// </summary>
    public enum BootPhase
    {
        Authenticate1,
        Authenticate2,
        Data,
        Purchasing,
        Resources1,
        Complete,
        Localization,
        Authenticate3,
        Ads,
        Resources2,
        PostQueue,
        PreLoadLocalization,
    }

    /// <summary>The pace of a day.</summary>
    public enum GameModeId
    {
        Normal,
        Fast,
    }

    /// <summary>
    /// How the recording of a player's day is used: not at all, written while a person plays, read to replay a rival,
    /// or not needed because a bot cooks.
    /// </summary>
    public enum StorageMode
    {
        None,
        Write,
        Read,
        AI,
    }

    /// <summary>
    /// A normal cafe, a special one with power-ups, or a special one without. The name of this type is misspelt, but
    /// must stay that way, because saves contain it.
    /// </summary>
    public enum CoffeMode
    {
        normal,
        SpecialWithPowerUps,
        Special,
    }

    /// <summary>Which cook a player has.</summary>
    public enum GenderId
    {
        Male,
        Female,
        Special,
    }
}
