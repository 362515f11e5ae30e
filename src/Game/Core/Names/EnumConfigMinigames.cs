namespace Kettlorum.Game.Core;

/// <summary>The names that mini-games and the food truck share.</summary>
public static class EnumConfigMinigames
{
    /// <summary>
    /// What the player has just finished, which decides how much a mini-game or the food truck pays for it.
    /// </summary>
    public enum RewardMinigameCD
    {
        None,
        CompleteDay,
        CompleteDayRTF,
        PVP,
        CompleteDayAgain,
    }

    /// <summary>What blocks a cell of the merge board.</summary>
    public enum SpecialLockCellType
    {
        None,
        level,
        block,
        bubble,
        supplies,
    }

    /// <summary>The levels of item sets and of elements on the merge board.</summary>
    public enum TierId
    {
        None,
        tier_1,
        tier_2,
        tier_3,
        tier_4,
        tier_5,
        tier_6,
        tier_7,
        tier_8,
        tier_9,
        tier_10,
        tier_11,
        tier_12,
    }

    /// <summary>The event that a merge board belongs to.</summary>
    public enum EventID
    {
        None,
    }

    public enum RarityType
    {
        Common,
        Rare,
        Epic,
    }
}
