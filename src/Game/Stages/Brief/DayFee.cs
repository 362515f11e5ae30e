namespace Kettlorum.Game;

/// <summary>
/// What the player has paid for the day that he is in. Until the first guest is served it is still his: he finds it on the map again, whether he
/// went by the wrong button, closed the window or had a power cut.
/// </summary>
static class DayFee
{
    const float MessageSeconds = 3.5f;

    static Saved<int> Paid => LevelManager.instance.day_fee;

    /// <param name="supplies">How many.</param>
    /// <param name="txt">Where the player reads it.</param>
    /// <returns>Whether he had so many. If not, he was told.</returns>
    internal static bool Pay(int supplies, Label? txt = null)
    {
        var isFree = BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)?.IsUnlimitedActive() == true;
        var price = new Price(new CurrencySTO(CurrencyId.Ingredients, supplies), txt)
        {
            IsSilent = true, Reported = [new(isFree ? CurrencyId.IngredientsUnlimit : CurrencyId.Ingredients, supplies)],
        };
        return Till.Sell("none", TrackingAnalManager.SINK_SINGLE, price, () => Paid.Value = isFree ? 0 : supplies);
    }

    /// <summary>Somebody was served for it.</summary>
    internal static void Spend() => Paid.Value = 0;

    /// <summary>On a map, when the player can see it.</summary>
    internal static void GiveBack()
    {
        if (Paid.Value is not (> 0 and var supplies)) return;
        Paid.Value = 0;
        ParticleRewardManager.instance.Emit(CurrencyId.Ingredients, supplies, default, TrackingAnalManager.SOURCE_NOPE, pay: true);
        SaveManager.instance.Save(saveCloud: false, "day fee");
        LoadingManager.instance.ShowToast("day_fee_back", MessageSeconds);
    }
}
