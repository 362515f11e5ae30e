namespace Kettlorum.Game;

/// <summary>
/// What the player has paid for the day that he is in. Until the first guest is served it is still his: he finds it on the map again, whether he
/// went by the wrong button, closed the window or had a power cut.
/// </summary>
static class DayFee
{
    internal const string SaveId = "day_fee";
    const float MessageSeconds = 3.5f;

    static SaveManager Saves => SaveManager.instance;

    internal static void Pay(int supplies)
    {
        var isFree = BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)?.IsUnlimitedActive() == true;
        BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, supplies);
        Saves.SetData(SaveId, isFree ? 0 : supplies);
    }

    /// <summary>Somebody was served for it.</summary>
    internal static void Spend()
    {
        if (Saves.GetDataInt(SaveId) != 0) Saves.SetData(SaveId, 0);
    }

    /// <summary>On a map, when the player can see it.</summary>
    internal static void GiveBack()
    {
        if (Saves.GetDataInt(SaveId) is not (> 0 and var supplies)) return;
        Saves.SetData(SaveId, 0);
        ParticleRewardManager.instance.Emit(CurrencyId.Ingredients, supplies, default, TrackingAnalManager.SOURCE_NOPE, pay: true);
        Saves.Save(saveCloud: false, "day fee");
        LoadingManager.instance.ShowToast("day_fee_back", MessageSeconds);
    }
}
