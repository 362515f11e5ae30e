namespace Kettlorum.Game.Core;

/// <remarks>Adds discounts on cafes, and prices that remote configuration can replace.</remarks>
public static partial class GameConfig
{
    const int OtherPriceOfSpecialCafe = 20;
    const int OtherPriceOfHurry = 10;

    /// <summary>
    /// The prices of some cafes are multiplied by this during the "long table" event (see <see
    /// cref="ScreenStageHeritageMap"/>).
    /// </summary>
    public const float heritance25Discount = .5f;

    /// <summary>How many seconds of building time the player can skip for one gem.</summary>
    public const float MAP_ACCEL_PRICE = 720;

    /// <summary>
    /// Returns the price after today's discount. Only one discount applies: that of the "long table" event, otherwise
    /// that of a national holiday, otherwise that of the VIP pass.
    /// </summary>
    public static float ApplyDiscountOpenCafe(StageId stageId, float base_price)
    {
        if (TimerEventManager.instance.IsActive(TimerEvent.HERITANCE25) && HasHeritance25Discount(stageId))
            return base_price * heritance25Discount;
        if (RepetitiveEventManager.instance.IsAviable(stageId, EventRepetitive.IndependenceDay))
            return base_price
                - base_price * RepetitiveEventManager.instance.GetOffer(stageId, EventRepetitive.IndependenceDay);
        return InstantOpenCafe() ? base_price - base_price * GameConfigVipPass.VIP_PASS_OFFER_OPEN_CAFE : base_price;
    }

    public static bool InstantOpenCafe() => GameConfigVipPass.HasVipPass();

    public static bool HasHeritance25Discount(StageId stageId) =>
        stageId is StageId.ARG or StageId.Brazil or StageId.Mexico or StageId.Peru;

    public static float UnlockPriceSpecialCoffee(float basePrice) =>
        Remote("open_price_SpecialCoffee") == "0" ? basePrice : OtherPriceOfSpecialCafe;

    public static float AcceleratePriceCoffee(float basePrice) =>
        Remote("new_accelerate_price") == "0" ? basePrice : OtherPriceOfHurry;
}
