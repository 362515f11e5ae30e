namespace Kettlorum.Game.Economy;

/// <summary>
/// Refills currencies over time, a little every few minutes, until the player has enough. The time while the game is
/// closed counts as well: the first tick adds everything that has become due since then.
/// </summary>
public sealed partial class RefillManager : OnePerGame<RefillManager>
{
    readonly Dictionary<CurrencyId, RefillDTO> dict_refills = [];

    public RefillDTO[] refills = WalletTable.Refills();

    /// <summary>Raised once a second, after everything that is due has been added.</summary>
    public event Action? onTick;

    protected override void InstanceCreated()
    {
        foreach (var refill in refills)
            dict_refills.Add(refill.refill_id, refill);
    }

    protected override void Started()
    {
        // Callbacks with a lower priority come first, so the wallet has been loaded by then.
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);
    }

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
    }

    void OnLoadData()
    {
        foreach (var refill in refills)
            refill.OnLoadData();
        if (SaveManager.FIRST_LOAD)
            RealTimer.instance.onTick += OnRealTick;
    }

    /// <summary>Returns null if the currency isn't refilled over time.</summary>
    public RefillDTO? GetRefill(CurrencyId currency) => dict_refills.GetValueOrDefault(currency);

    /// <summary>Refills a currency completely, without any waiting time.</summary>
    public void ForceFull(CurrencyId currency)
    {
        if (GetRefill(currency) is not { } refill)
            return;
        refill.ForceFull();
        OnRealTick();
    }

    public void OnRealTick()
    {
        foreach (var refill in refills)
        {
            refill.Tick();
            if (PayDueRefills(refill) is > 0 and var total)
                TrackingAnalManager.Instance.RegisterEarnVC(
                    refill.refill_id,
                    (long)total,
                    TrackingAnalManager.SOURCE_REFILL
                );
        }
        onTick.Raise();
    }

    static float PayDueRefills(RefillDTO refill)
    {
        var total = 0f;
        while (refill.Claim())
        {
            var amount = Math.Clamp(refill.Missing, 0, refill.refill_value);
            BalanceManager.instance.AddCurrency(refill.refill_id, amount, TrackingAnalManager.SOURCE_NOPE);
            refill.CheckFull();
            total += amount;
        }
        return total;
    }
}
