namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds the prices for opening the cafe and for skipping waiting times, and the reasons why it can't be bought.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>While the price of a cafe is reduced because of a holiday, it's multiplied by this.</summary>
        internal const float SaleFactor = .7f;

        CurrencySTO _unlock_price = row.Price;

        /// <summary>How many seconds of waiting time the player can skip for one gem.</summary>
        public float accel_spg { get; set; } = GameConfig.MAP_ACCEL_PRICE;

        public CurrencySTO Get_Unlock_BasePrice =>
            coffeMode == CoffeMode.Special
                ? new(CurrencyId.Gems, GameConfig.UnlockPriceSpecialCoffee(_unlock_price.value), tag: "")
                : _unlock_price;

        /// <summary>The price of the cafe after today's discounts.</summary>
        public CurrencySTO unlock_price
        {
            get
            {
                if (
                    Valentine26EventManager.instance.IsActiveEvent()
                    && Valentine26EventManager.IsValentineStage(stage_id)
                )
                    return new(CurrencyId.KeyVal26, 1);
                var isInSale = GlobalEventConfig.IS_STAGE_IN_SALE(stage_id);
                if (isInSale && BalanceManager.instance.GetCurrency(CurrencyId.StageVoucher) > 0)
                    return new(CurrencyId.StageVoucher, 1);
                var price = Get_Unlock_BasePrice;
                var today = price.currency_id is CurrencyId.Coins or CurrencyId.Gems
                    ? GameConfig.ApplyDiscountOpenCafe(stage_id, price.value)
                    : price.value;
                // If two discounts apply on the same day, the better one counts.
                return price with
                {
                    value = isInSale ? Math.Min(today, MathF.Round(price.value * SaleFactor)) : today,
                };
            }
            set => _unlock_price = value;
        }

        /// <summary>
        /// The price for skipping the whole construction, no matter how much of it is already over. The map calculates
        /// the price for the remaining time itself.
        /// </summary>
        public CurrencySTO accel_price =>
            new(CurrencyId.Gems, GameConfig.AcceleratePriceCoffee(MathF.Round(unlock_cooldown / accel_spg)));

        /// <summary>
        /// The price for skipping the refurbishment. For the player's very first one, it's a single gem.
        /// </summary>
        public CurrencySTO accel_refurbish_price
        {
            get
            {
                var isFirst = stage_id == StageId.Usa && beauty_level == 0;
                return new(
                    CurrencyId.Gems,
                    isFirst ? 1 : MathF.Round(MathF.Round(refurbish_cooldown / accel_spg) * (beauty_level * .5f + 1))
                );
            }
        }

        /// <summary>The id of the text that explains why the cafe can't be bought, or null if it can.</summary>
        public string? cant_unlock_msg
        {
            get
            {
                if (stage_id == StageId.Usa)
                    return null;
                if (GameConfig.HasConditionalStarUnlock(stage_id))
                    return GameConfig.CompleteConditionalStarUnlock(stage_id) ? null : "info_coffee_shop_lock";
                var canBeBought = IsEventStage()
                    ? GameConfig.ThresholdCanPurchaseSpecialStage()
                    : GameConfig.ThresholdCanPurchaseRegularStage();
                return canBeBought ? null : "rule_lock_special_cf";
            }
        }

        /// <summary>The values to fill into the text of <see cref="cant_unlock_msg"/>.</summary>
        public LocalizationReplaceDTO[] replace_unlock_msg =>
            GameConfig.HasConditionalStarUnlock(stage_id)
                ?
                [
                    new("[0]", Numbers.Format(GameConfig.ConditionalStarUnlock(stage_id))),
                    new("]]", "<color=yellow>"),
                    new("[[", "</color>"),
                    new("[1]", Numbers.Format(unlock_price.value)),
                ]
                : [];
    }
}
