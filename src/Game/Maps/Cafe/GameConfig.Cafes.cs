namespace Kettlorum.Game.Core;

/// <summary>
/// Adds the requirements for opening a cafe: currency, stars, and days that the player must have won.
/// </summary>
public static partial class GameConfig
{
    const int DaysBeforeEventCafe = 40;

    public const int price_Show_ExpertMode = 1400;
    public const int price_UnLock_ExpertMode = 1600;

    static readonly StructConfig.OpenCoffeDTO[] open_coffe_dto = [new(StageId.Vellmar, CurrencyId.Coins, 1600)];

    /// <summary>
    /// How many stars the player needs before they can open a cafe of a past season. The newer the season, the fewer
    /// stars.
    /// </summary>
    static readonly StructConfig.OpenCoffeDTO[] conditional_SpecialCoffe_dto =
    [
        new(StageId.Valentine, CurrencyId.Coins, 5400),
        new(StageId.Halloween, CurrencyId.Coins, 5040),
        new(StageId.Xmas20, CurrencyId.Coins, 4680),
        new(StageId.Valentine21, CurrencyId.Coins, 4320),
        new(StageId.HW21, CurrencyId.Coins, 3960),
        new(StageId.XMAS21, CurrencyId.Coins, 3600),
        new(StageId.VAL22, CurrencyId.Coins, 3240),
        new(StageId.HW22, CurrencyId.Coins, 2880),
        new(StageId.XMAS22, CurrencyId.Coins, 2520),
        new(StageId.VAL23, CurrencyId.Coins, 2160),
        new(StageId.HW23, CurrencyId.Coins, 1800),
        new(StageId.XMAS23, CurrencyId.Coins, 1440),
        new(StageId.VAL24, CurrencyId.Coins, 1080),
        new(StageId.HW24, CurrencyId.Coins, 720),
        new(StageId.XMAS24, CurrencyId.Coins, 360),
    ];

    public static bool Cafe_Open_Stars(StageId stageId) => Cafe(stageId).CoffeMode == CoffeMode.SpecialWithPowerUps;

    public static int Cafe_Stars_Prize_Open(StageId stageId) =>
        (int)ApplyDiscountOpenCafe(stageId, CostIn(open_coffe_dto, stageId));

    public static bool HasConditionalStarUnlock(StageId stageId) =>
        IsLockByStarSpecialCoffee() && CostIn(conditional_SpecialCoffe_dto, stageId) > 0;

    /// <summary>
    /// Returns how many stars the player needs to open this cafe, or 0 if it doesn't need any. It's never more than the
    /// player can win in the cafes that need fewer stars.
    /// </summary>
    public static int ConditionalStarUnlock(StageId stageId)
    {
        var stars = CostIn(conditional_SpecialCoffe_dto, stageId);
        return stars == 0
            ? 0
            : LevelManager.instance.GetTotalStars(
                cafe => CostIn(conditional_SpecialCoffe_dto, cafe.stage_id) < stars,
                enough: stars
            );
    }

    public static bool CompleteConditionalStarUnlock(StageId stageId) =>
        IsLockByStarSpecialCoffee()
        && LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true)
            >= ConditionalStarUnlock(stageId);

    static int CostIn(StructConfig.OpenCoffeDTO[] table, StageId stageId) =>
        Array.Find(table, row => row.stage_id == stageId).cost_UnLock;

    public static bool IsLockByStarSpecialCoffee() => IsOn("LockByStarsSpecialCoffee");

    public static bool ThresholdCanPurchaseRegularStage() =>
        !IsOn("level_need_play_affects_all_cafe") || Progress > DayThatOpensEventCafes;

    /// <summary>
    /// Returns true once the player has won the day in the first cafe that unlocks the cafes of events. This stays true
    /// if the player starts the first cafe over.
    /// </summary>
    public static bool ThresholdCanPurchaseSpecialStage() =>
        Cafe(StageId.Usa).GetStarsAtLevel_Special(DayThatOpensEventCafes) != 0 || Progress > DayThatOpensEventCafes;

    static int DayThatOpensEventCafes =>
        NumberUtils.TryParse(Remote("level_need_play_event_cafe"), DaysBeforeEventCafe);

    /// <summary>
    /// Returns true if the first Christmas cafe is available. It's only sold during its season, but players who own it
    /// can visit it all year.
    /// </summary>
    public static bool Can_Show_Xmass19() =>
        Cafe(StageId.Xmas).GetStatus != LevelManager.StageDTO.StageStatus.Closed
        || GlobalEventManager.instance.GetEvent() is { Season: { } season } currentEvent
            && currentEvent.IsAvailable()
            && season.Cafes.Contains(StageId.Xmas);
}
