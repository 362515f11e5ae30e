/*
 * Works out what a cafe costs in coins or stars, and from which day its equipment may fail. Both
 * tables are read through CostIn, where a cafe without a row comes out as 0. The coin price then
 * passes through the discounts, while star thresholds are capped by what can be won and count only
 * while IsLockByStarSpecialCoffee holds. Both failure checks share CanFail and differ only in the
 * day they hand it.
 */
namespace Kettlorum.Game;

/// <summary>What it takes to open a cafe, and what its machines may do.</summary>
public static partial class GameConfig
{
    static readonly IReadOnlyList<StructConfig.OpenCoffeDTO> open_coffe_dto = [new(StageId.Vellmar, CurrencyId.Coins, 1600)];

    /// <summary>Cafes of past seasons open for stars, the latest ones for the fewest.</summary>
    static readonly IReadOnlyList<StructConfig.OpenCoffeDTO> conditional_SpecialCoffe_dto =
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

    /// <summary>
    /// The cast drops any fraction that a discount leaves, so the price rounds down.
    /// </summary>
    public static int Cafe_Stars_Prize_Open(StageId stageId) => (int)ApplyDiscountOpenCafe(stageId, CostIn(open_coffe_dto, stageId));

    /// <summary>One discount at most, even when several are on.</summary>
    public static float ApplyDiscountOpenCafe(StageId stageId, float base_price)
    {
        // The first match wins, so the order decides between discounts. This factor is the share
        // still paid, while the two below are shares taken off: at 0.2, a price of 1600 would
        // become 320 here, but 1280 there.
        if (TimerEventManager.instance.IsActive(TimerEvent.HERITANCE25) && HasHeritance25Discount(stageId)) return base_price * heritance25Discount;
        if (RepetitiveEventManager.instance.IsAviable(stageId, EventRepetitive.IndependenceDay))
            return base_price - base_price * RepetitiveEventManager.instance.GetOffer(stageId, EventRepetitive.IndependenceDay);
        return InstantOpenCafe() ? base_price - base_price * GameConfigVipPass.VIP_PASS_OFFER_OPEN_CAFE : base_price;
    }

    public static bool InstantOpenCafe() => GameConfigVipPass.HasVipPass();

    public static bool HasHeritance25Discount(StageId stageId) => stageId is StageId.ARG or StageId.Brazil or StageId.Mexico or StageId.Peru;

    public static bool HasConditionalStarUnlock(StageId stageId) => IsLockByStarSpecialCoffee() && ConditionalStarUnlock(stageId) > 0;

    /// <summary>Stars that open this cafe; 0 when it asks for none. Never more than can be won in those that open before it.</summary>
    public static int ConditionalStarUnlock(StageId stageId)
    {
        var stars = CostIn(conditional_SpecialCoffe_dto, stageId);
        // The comparison is strict, so a cafe's own stars never count towards opening it. For
        // VAL24 (1080), the cap counts HW24 (720), XMAS24 (360) and cafes without a row, which
        // cost 0.
        return stars == 0 ? 0 : Math.Min(stars, LevelManager.instance.GetTotalStars(cafe => CostIn(conditional_SpecialCoffe_dto, cafe.stage_id) < stars));
    }

    /// <summary>
    /// Also false while the star lock is off, so false alone doesn't mean that stars are lacking.
    /// With the lock on, a threshold of 0 is met at once.
    /// </summary>
    public static bool CompleteConditionalStarUnlock(StageId stageId) =>
        IsLockByStarSpecialCoffee() && LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true) >= ConditionalStarUnlock(stageId);

    public static bool ThresholdTransferAdvise(StageId _stage) => _stage is StageId.Usa or StageId.Japan or StageId.Brazil;

    /// <summary>The newest cafe. The foodtruck is none, and does not count.</summary>
    public static StageId Get_New_Restaurant_ID() => Enum.GetValues<StageId>().Last(stage => stage != StageId.FTR);

    public static bool Can_Fail_Spot(string spot_id) => CanFail(spot_id, DayKind.Today.Day);

    /// <summary>
    /// Without a stage, day 1 is assumed, on which neither machines nor the wifi can fail.
    /// </summary>
    public static bool Can_Fail_Spot_NormalStage(string spot_id) => CanFail(spot_id, LevelManager.instance.GetStage()?.Day ?? 1);

    /// <summary>Nothing breaks while it is still new to the player.</summary>
    internal static bool CanFail(string spot_id, int day)
    {
        // Machines hold through days 1 and 2. The bare id "mac" is too short to match and falls
        // through to the next line.
        if (spot_id.Length > 3 && spot_id.StartsWith("mac", StringComparison.OrdinalIgnoreCase)) return day >= 3;
        // The wifi can fail from day 2, any other spot from the start.
        return spot_id != "Wifi" || day >= 2;
    }

    public static bool OverrideArcade(string name) => SpotDTO.IsArcade(name);

    /// <summary>Dishes that cannot burn.</summary>
    public static bool DiscardBurnedProduct(string string_output) => string_output is "MatchaTea_Jap" or "Meatballs_Thai";

    public static int SUPPLIESULIM_TO_COINS(float supplies_time) => (int)(supplies_time * supplies_unlim_to_coins);

    static int CostIn(IReadOnlyList<StructConfig.OpenCoffeDTO> table, StageId stageId) => table.FirstOrDefault(row => row.stage_id == stageId).cost_UnLock;
}
