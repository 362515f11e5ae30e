namespace Kettlorum.Game.Stages;

/// <summary>
/// The fee that the player has paid for the current day. If the player leaves before the first guest is served, they
/// get it back as soon as they see a map again. It doesn't matter why they left: they may have pressed the wrong
/// button, closed the game or had a power cut.
/// </summary>
static class DayFee
{
    const float MessageSeconds = 3.5f;

    static Saved<int> Paid => LevelManager.instance.day_fee;
    static Saved<CurrencyId> Currency => LevelManager.instance.day_fee_currency;
    static Saved<int> Owned => LevelManager.instance.day_fee_owned;

    /// <summary>True if the fee can no longer be refunded. In that case, it's saved as a negative number.</summary>
    internal static bool IsSpent => Paid.Value < 0;

    /// <summary>Returns true while the player has unlimited amounts of this currency.</summary>
    internal static bool IsFree(CurrencyId currency) =>
        BalanceManager.instance.FindCurrency(currency)?.IsUnlimitedActive() == true;

    /// <summary>
    /// Keeps the displayed price up to date. A period of free supplies can begin or end while the player looks at the
    /// price, and pressing the button costs what applies at that moment.
    /// </summary>
    internal sealed class Tag(Label text, Func<CurrencySTO> fee) : Component
    {
        protected override void Created() => LateStep();

        protected override void LateStep()
        {
            var now = fee();
            text.Text = Numbers.Format(IsFree(now.currency_id) ? 0 : now.value);
        }
    }

    /// <summary>Pays for a day in baskets.</summary>
    /// <param name="supplies">Number of baskets.</param>
    /// <param name="txt">The label with the price, if there is one.</param>
    /// <returns>True if the player could pay. Otherwise, they have been told that they can't.</returns>
    internal static bool Pay(int supplies, Label? txt = null) =>
        Pay(new(CurrencyId.Ingredients, supplies), "none", TrackingAnalManager.SINK_SINGLE, txt);

    /// <summary>Pays for a day.</summary>
    /// <param name="item">The analytics tag for what is paid for.</param>
    /// <param name="sink">The analytics tag for the kind of day.</param>
    /// <param name="txt">The label with the price, if there is one.</param>
    /// <returns>True if the player could pay. Otherwise, they have been told that they can't.</returns>
    internal static bool Pay(CurrencySTO fee, string item, string sink, Label? txt = null)
    {
        var isFree = IsFree(fee.currency_id);
        var reported =
            isFree && fee.currency_id == CurrencyId.Ingredients
                ? fee with
                {
                    currency_id = CurrencyId.IngredientsUnlimit,
                }
                : fee;
        var price = new Price(fee, txt) { IsSilent = true, ReportedAmounts = [reported] };
        var owned = (int)BalanceManager.instance.GetCurrency(fee.currency_id);
        return Checkout.Sell(
            item,
            sink,
            price,
            () =>
            {
                Currency.Value = fee.currency_id;
                Paid.Value = isFree ? 0 : (int)fee.value;
                Owned.Value = owned;
            }
        );
    }

    /// <summary>
    /// Called when the first guest has been served. From then on, the fee can't be refunded. Boosts of skills that
    /// count for one day, which the player gets for watching an advert, are used up as well. In a duel, they're only
    /// used up at the end, because the recording of the duel contains them.
    /// </summary>
    internal static void MarkSpent()
    {
        Paid.Value = -Math.Abs(Paid.Value);
        if (DayKind.Today.IsAlone)
            SkillManager.instance.BustTempBoost();
    }

    /// <summary>
    /// Called when the player wins some of the currency between the payment and the first guest. Without this, the
    /// amount would seem to have refilled by itself, and less of the fee would be given back.
    /// </summary>
    internal static void AddWon(CurrencyId currency, int count)
    {
        if (currency == Currency.Value)
            Owned.Value += count;
    }

    /// <summary>
    /// Returns how much of the fee has refilled by itself since the payment. This part isn't given back: supplies only
    /// refill up to a limit, so it couldn't have refilled if the player hadn't paid.
    /// </summary>
    static int RefilledSincePayment(int paid)
    {
        if (
            RefillManager.instance.GetRefill(Currency.Value) is not { } refill
            || Owned.Value == 0
            || Owned.Value - paid >= refill.refill_max_value
        )
            return 0;
        var capacity = Math.Max(Owned.Value, (int)refill.refill_max_value);
        return Math.Clamp(paid + (int)BalanceManager.instance.GetCurrency(Currency.Value) - capacity, 0, paid);
    }

    /// <summary>Gives the fee back. Called on a map, where the player can see it.</summary>
    internal static void Refund()
    {
        if (Paid.Value is not (> 0 and var paid))
            return;
        Paid.Value = 0;
        var fee = paid - RefilledSincePayment(paid);
        if (fee > 0)
            ParticleRewardManager.instance.Emit(
                Currency.Value,
                fee,
                default,
                TrackingAnalManager.SOURCE_NOPE,
                pay: true
            );
        SaveManager.instance.Save(saveCloud: false, "day fee");
        if (fee > 0)
            LoadingManager.instance.ShowToast(
                Currency.Value switch
                {
                    CurrencyId.Tickets => "day_fee_back_ticket",
                    CurrencyId.EnergyFTR => "day_fee_back_hearts",
                    _ => "day_fee_back",
                },
                MessageSeconds
            );
    }
}
