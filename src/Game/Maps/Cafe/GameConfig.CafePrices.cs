namespace Kettlorum.Game.Core;

/// <remarks>What is off, and what is otherwise when it is tuned from afar.</remarks>
public static partial class GameConfig
{
    const int OtherPriceOfSpecialCafe = 20;
    const int OtherPriceOfHurry = 10;

    /// <summary>What is left of the price at the long table.</summary>
    public const float heritance25Discount = .5f;

    /// <summary>Seconds of building that a gem buys.</summary>
    public const float MAP_ACCEL_PRICE = 720;

    /// <summary>One discount at most, even when several are on.</summary>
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
