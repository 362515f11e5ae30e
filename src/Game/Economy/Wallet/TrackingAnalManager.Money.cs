namespace Kettlorum.Game.Accounts;

public sealed partial class TrackingAnalManager
{
    readonly MoneyTotals earned;
    readonly MoneyTotals spent;

    TrackingAnalManager()
    {
        earned = new((tally, currency, value) => ReportMoney("source_vc", tally, currency, value));
        spent = new((tally, currency, value) => ReportMoney("sink_vc", tally, currency, value));
    }

    /// <summary>
    /// The id of the product that the player bought last. It's reported as the source of purchased currencies if no
    /// other is known.
    /// </summary>
    public string LAST_PRODUCT_ID_TRACKING = "";

    /// <summary>
    /// Meant to contain the last thing that the player has upgraded. At present it's only ever cleared.
    /// </summary>
    public string lastUpgrade = "";

    public void RegisterEarnVC(CurrencyId curr_id, long value, string tag, string subTag = "") =>
        earned.Add(
            tag,
            tag == SOURCE_IAP && subTag.Length == 0 ? LAST_PRODUCT_ID_TRACKING : subTag,
            tag,
            curr_id,
            value
        );

    public void RegisterSpendVC(string item_name, IReadOnlyList<BalanceManager.CurrencySTO> currencies, string tag)
    {
        foreach (var price in currencies)
            spent.Add($"{item_name}_{tag}", item_name, tag, price.currency_id, price.value);
        if (!goals.TryGetValue(tag, out var goal))
            return;
        // Only gems have a value in real money: ten of them are worth a dollar.
        var value_usd =
            currencies.Where(static price => price.currency_id == CurrencyId.Gems).Sum(static price => price.value)
            / GameConfig.USD_TO_GEM;
        analMods.ForEach(mod => mod.RegisterGoalBuy(goal, value_usd));
    }

    public void FlushEarnVC() => earned.Flush();

    public void FlushSpendVC() => spent.Flush();

    public void RegisterBalanceUpdateVC()
    {
        var balances = new Parameters();
        foreach (var (currency, amount) in BalanceManager.instance.GetAllCurrencies())
            balances.AddInt($"balance_{currency.ToLowerInvariant()}", amount);
        RegisterEvent("balance_update_vc", PLEVEL_SOURCE_AND_SINKS_OTHER, balances);
    }

    void ReportMoney(string id, MoneyTotals.Tally tally, CurrencyId currency, double value) =>
        RegisterEvent(
            id,
            PLEVEL_SOURCE_AND_SINKS_OTHER,
            new Parameters()
                .AddString("tag", tally.tag)
                .AddInt("value", (int)value)
                .AddString("item_name", tally.item_name)
                .AddString("curr_tag", $"{currency}".ToLowerInvariant())
                .AddString("stage_id", tally.stage_id)
        );
}
