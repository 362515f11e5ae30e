namespace Kettlorum.Game.Core;

/// <summary>
/// The day on which each feature is unlocked. Buttons, lessons, signs and texts all read it here, so a change applies
/// to all of them.
/// </summary>
sealed class Unlocks
{
    // These depend on the player's progress in the first cafe.
    internal static readonly Unlocks Friends = InFirstCafe(GameConfig.INVITE_LEVEL_UNLOCK);
    internal static readonly Unlocks Capsules = InFirstCafe(GameConfig.GACHA_LEVEL_UNLOCK);
    internal static readonly Unlocks Sharing = InFirstCafe(GameConfig.SHARE_LEVEL_UNLOCK);
    internal static readonly Unlocks Rating = InFirstCafe(GameConfig.RATE_UNLOCK);
    internal static readonly Unlocks WayBack = InFirstCafe(GameConfig.BACK_LEVEL_UNLOCK);
    internal static readonly Unlocks Skills = InFirstCafe(GameConfig.SKILL_LEVEL_TO_UNLOCK);
    internal static readonly Unlocks Birthdays = InFirstCafe(GameConfig.LOCAL_EVENT_LEVEL_UNLOCK);
    internal static readonly Unlocks Baskets = InFirstCafe(3);
    internal static readonly Unlocks GoldenKeyNews = InFirstCafe(4);
    internal static readonly Unlocks CloudCopies = InFirstCafe(10);
    internal static readonly Unlocks StartingOver = InFirstCafe(10);
    internal static readonly Unlocks RegularsPass = InFirstCafe(11);
    internal static readonly Unlocks TruckSign = InFirstCafe(11);
    internal static readonly Unlocks Stall = InFirstCafe(11);
    internal static readonly Unlocks LongTable = InFirstCafe(21);
    internal static readonly Unlocks GoldenKey = InFirstCafe(41);
    internal static readonly Unlocks Truck = InFirstCafe(41);

    // These depend on the player's progress in the current cafe.
    internal static readonly Unlocks Decorations = InEachCafe(GameConfig.DECO_LEVEL_TO_UNLOCK);
    internal static readonly Unlocks Cupboard = InEachCafe(GameConfig.CUP_LEVEL_TO_UNLOCK);
    internal static readonly Unlocks Duels = InEachCafe(GameConfig.BM_LEVEL_TO_UNLOCK, GameConfig.BM_RECIPES_TO_UNLOCK);

    readonly Func<LevelManager.StageDTO?> cafe;

    /// <summary>
    /// The number of the cafe's dishes that the player must have learned, in addition to reaching the day.
    /// </summary>
    readonly int recipes;

    Unlocks(int day, int recipes, Func<LevelManager.StageDTO?> cafe)
    {
        Day = day;
        this.recipes = recipes;
        this.cafe = cafe;
    }

    static Unlocks InFirstCafe(int day) =>
        new(day, 0, static () => LevelManager.instance.GetStage(GameConfig.TUTO_FIRST_STAGE));

    static Unlocks InEachCafe(int day, int recipes = 0) =>
        new(day, recipes, static () => LevelManager.instance.GetStage());

    /// <summary>The first day on which the feature is unlocked.</summary>
    internal int Day { get; }

    /// <summary>True if the player has reached the day, even if other requirements aren't met yet.</summary>
    internal bool IsDayReached => cafe()?.DayBest >= Day;

    internal bool IsOpen =>
        IsDayReached && (recipes == 0 || ProductManager.instance.CountLearnedProducts(cafe()!.stage_id) >= recipes);
}

/// <remarks>Adds the days on which some features are unlocked.</remarks>
public static partial class GameConfig
{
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

    /// <summary>The first day of the fame road, which continues the cafe's own days.</summary>
    public const int RTF_LEVEL_OFFSET = 41;
}
