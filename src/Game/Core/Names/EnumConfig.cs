namespace Kettlorum.Game.Core;

/// <summary>
/// The names that the whole game shares: cafes, dishes, machines, money, popups, events. Saves, content files and other players know them by
/// number and by spelling, so both stay for ever: a new value goes to the end, an old one is never renamed.
/// </summary>
/// <remarks>
/// What the short ones mean, here and everywhere: BM (battle mode), VS and PVP are all duels, AI is one against a bot; RTF is the fame road, days 41 to 50 of
/// a cafe; FTR the food truck; DTO whatever holds values; EV and AF22 (April's fool 2022) seasons; GACHA the capsule machine; DLC what belongs to one cafe;
/// species are spices, Usa is the diner. PID is a product of the store, IRC the way a tap takes.
/// </remarks>
public static partial class EnumConfig
{
    /// <summary>What the start-up does, numbered as it grew, not as it runs.</summary>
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

    /// <summary>The record of a player's day: none, written by a person, read to replay an opponent, or none because the bot cooks.</summary>
    public enum StorageMode
    {
        None,
        Write,
        Read,
        AI,
    }

    /// <summary>A normal cafe, a special one with power-ups, or a special one without. It lost an e long ago, and saves know it so.</summary>
    public enum CoffeMode
    {
        normal,
        SpecialWithPowerUps,
        Special,
    }

    /// <summary>Who cooks.</summary>
    public enum GenderId
    {
        Male,
        Female,
        Special,
    }
}
