namespace Kettlorum.Game.Stages;

/// <summary>
/// What the player has paid for the day that he is in. Until the first guest is served it is still his: he finds it on the map again, whether he
/// went by the wrong button, closed the window or had a power cut.
/// </summary>
static class DayFee
{
    const float MessageSeconds = 3.5f;

    static Saved<int> Paid => LevelManager.instance.day_fee;
    static Saved<CurrencyId> Currency => LevelManager.instance.day_fee_currency;
    static Saved<int> Owned => LevelManager.instance.day_fee_owned;

    /// <summary>Whoever leaves now has paid something for nothing. What is spent is noted below zero.</summary>
    internal static bool IsSpent => Paid.Value < 0;

    /// <summary>For some time the player may take as much of it as he likes.</summary>
    internal static bool IsFree(CurrencyId currency) =>
        BalanceManager.instance.FindCurrency(currency)?.IsUnlimitedActive() == true;

    /// <summary>What a price tag says. An hour of free supplies may begin or end while somebody reads, and a press pays what counts at that moment.</summary>
    internal sealed class Tag(Label text, Func<CurrencySTO> fee) : Component
    {
        protected override void Created() => LateStep();

        protected override void LateStep()
        {
            var now = fee();
            text.Text = Numbers.Say(IsFree(now.currency_id) ? 0 : now.value);
        }
    }

    /// <param name="supplies">How many baskets.</param>
    /// <param name="txt">Where the player reads it.</param>
    /// <returns>Whether he had so many. If not, he was told.</returns>
    internal static bool Pay(int supplies, Label? txt = null) =>
        Pay(new(CurrencyId.Ingredients, supplies), "none", TrackingAnalManager.SINK_SINGLE, txt);

    /// <inheritdoc cref="Pay(int, Label?)"/>
    /// <param name="item">What it is for, in the words of the books.</param>
    /// <param name="sink">What kind of day it is, in the words of the books.</param>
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
        var price = new Price(fee, txt) { IsSilent = true, Reported = [reported] };
        var owned = (int)BalanceManager.instance.GetCurrency(fee.currency_id);
        return Till.Sell(
            item,
            sink,
            price,
            () => (Currency.Value, Paid.Value, Owned.Value) = (fee.currency_id, isFree ? 0 : (int)fee.value, owned)
        );
    }

    /// <summary>
    /// Somebody was served for it. What a look at an advert has taught the cook for this day is used up as well. In a duel that comes after the end: its
    /// record tells how good he was.
    /// </summary>
    internal static void Spend()
    {
        Paid.Value = -Math.Abs(Paid.Value);
        if (DayKind.Today.IsAlone)
            SkillManager.instance.BustTempBoost();
    }

    /// <summary>Won between the payment and the first guest: that has not come back by itself, and whoever leaves has his fee all the same.</summary>
    internal static void NoteWon(CurrencyId currency, int count)
    {
        if (currency == Currency.Value)
            Owned.Value += count;
    }

    /// <summary>Supplies come back by themselves, up to a number. What came only because the fee had made room for it is not given twice.</summary>
    static int CameBackMeanwhile(int paid)
    {
        if (
            RefillManager.instance.GetRefill(Currency.Value) is not { } refill
            || Owned.Value == 0
            || Owned.Value - paid >= refill.refill_max_value
        )
            return 0;
        var most = Math.Max(Owned.Value, (int)refill.refill_max_value);
        return Math.Clamp(paid + (int)BalanceManager.instance.GetCurrency(Currency.Value) - most, 0, paid);
    }

    /// <summary>Gives the fee back on a map, when the player can see it.</summary>
    internal static void GiveBack()
    {
        if (Paid.Value is not (> 0 and var paid))
            return;
        Paid.Value = 0;
        var fee = paid - CameBackMeanwhile(paid);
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
