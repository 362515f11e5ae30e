using System.Text.Json.Serialization;

namespace Kettlorum.Game.Economy;

/// <summary>
/// The wallet, which contains everything that the player can pay with. Each currency has two balances. The amount that
/// the player owns counts for prices and is saved. The amount that is shown lags behind while a reward is still flying
/// to its bar.
/// </summary>
public sealed partial class BalanceManager : OnePerGame<BalanceManager>
{
    /// <summary>An amount of one currency: a price, a prize, a balance.</summary>
    /// <param name="tag">Where the amount comes from, for analytics.</param>
    /// <param name="isBigDeal">If true, the game celebrates when the player receives the amount.</param>
    [method: JsonConstructor]
    public readonly record struct CurrencySTO(
        CurrencyId currency_id,
        float value,
        string tag = TrackingAnalManager.SOURCE_FREE,
        bool isBigDeal = false
    );

    readonly Dictionary<CurrencyId, CurrencyDTO> dict_currencies = [];

    public CurrencyDTO[] currencies = WalletTable.Currencies();

    /// <summary>Raised when the amount that is shown for a currency has changed, with the new amount.</summary>
    public event Action<CurrencySTO>? onMoneyUpdate;

    /// <summary>Raised when the player has received an amount, even if it isn't shown yet.</summary>
    public event Action<CurrencyId, float>? onEarned;

    protected override void InstanceCreated()
    {
        foreach (var currency in currencies)
            dict_currencies.Add(currency.currency_id, currency);
        foreach (var refill in unlimitedRefills)
            dict_unlimitedRefills.Add(refill.id, refill);
    }

    /// <summary>Returns null if this currency isn't in the wallet.</summary>
    public CurrencyDTO? FindCurrency(CurrencyId currency_id) => dict_currencies.GetValueOrDefault(currency_id);

    public float GetCurrency(CurrencyId currency_id) =>
        currency_id == CurrencyId.VoucherRework ? Vouchers : FindCurrency(currency_id)?.value ?? 0;

    /// <param name="tag">Where the amount comes from, for analytics.</param>
    /// <param name="update">
    /// If true, the amount is shown immediately. Otherwise it's only shown by <see cref="UpdateCurrency"/>, when the
    /// flying coin has reached its bar.
    /// </param>
    /// <param name="subTag">A more specific source than <paramref name="tag"/>, for analytics.</param>
    public void AddCurrency(CurrencyId currency_id, float value, string tag, bool update = true, string subTag = "")
    {
        if (value == 0)
            return;
        if (currency_id == CurrencyId.VoucherRework)
        {
            VoucherManager.instance.AddVoucher(LevelManager.instance.Stage, value, tag, update, subTag);
            if (update)
                RaiseVoucherUpdate();
            return;
        }
        if (FindCurrency(currency_id) is not { } currency)
            return;
        currency.AddCurrency(value);
        if (update)
            RaiseMoneyUpdate(currency);
        else
            currency.VisualAdd(value);
        if (value > 0)
            onEarned.Raise(handler => handler(currency_id, value));
        if (tag != TrackingAnalManager.SOURCE_NOPE)
            TrackingAnalManager.Instance.RegisterEarnVC(currency_id, (long)value, tag, subTag);
    }

    public void SubstractCurrency(CurrencySTO price) => SubstractCurrency(price.currency_id, price.value);

    /// <summary>
    /// Takes an amount out of the wallet, but not more than there is. While the currency is unlimited, it takes
    /// nothing.
    /// </summary>
    public void SubstractCurrency(CurrencyId currency_id, float value)
    {
        if (currency_id == CurrencyId.VoucherRework)
        {
            VoucherManager.instance.SubstractVoucher(LevelManager.instance.Stage, value);
            RaiseVoucherUpdate();
            return;
        }
        if (FindCurrency(currency_id) is not { } currency)
            return;
        if (!currency.IsUnlimitedActive())
            currency.SubstractCurrency(value);
        RaiseMoneyUpdate(currency);
    }

    /// <summary>Shows the oldest of the amounts that have been added to the wallet, but not shown yet.</summary>
    public void UpdateCurrency(CurrencyId currency_id)
    {
        if (currency_id == CurrencyId.VoucherRework)
        {
            RaiseVoucherUpdate();
            return;
        }
        if (FindCurrency(currency_id) is not { } currency)
            return;
        currency.VisualUpdate();
        RaiseMoneyUpdate(currency);
    }

    public bool CanAffordCurrency(CurrencySTO price) => CanAffordCurrency(price.currency_id, price.value);

    public bool CanAffordCurrency(CurrencyId currency_id, float value) =>
        currency_id == CurrencyId.VoucherRework
            ? VoucherManager.instance.CanAffordVoucher(LevelManager.instance.Stage, value)
            : FindCurrency(currency_id) is { } currency && (value <= currency.value || currency.IsUnlimitedActive());

    /// <summary>Returns a price in coins and gems as a single number, so that prices can be compared.</summary>
    public static float GetUniqueCurrency(float coins, float gems) => gems * 200 + coins;

    /// <summary>
    /// Returns the name and the balance of every currency. Balances are rounded down to whole numbers.
    /// </summary>
    public IReadOnlyList<(string Currency, int Amount)> GetAllCurrencies() => [.. currencies.Select(ToWholeAmount)];

    public IReadOnlyList<(string Currency, int Amount)> GetAllCurrencies(IReadOnlySet<CurrencyId> filter) =>
        [.. currencies.Where(currency => filter.Contains(currency.currency_id)).Select(ToWholeAmount)];

    static (string, int) ToWholeAmount(CurrencyDTO currency) => ($"{currency.currency_id}", (int)currency.value);

    static float Vouchers => VoucherManager.instance.GetVoucher(LevelManager.instance.Stage);

    void RaiseVoucherUpdate() => onMoneyUpdate.Raise(new CurrencySTO(CurrencyId.VoucherRework, Vouchers));

    void RaiseMoneyUpdate(CurrencyDTO currency) =>
        onMoneyUpdate.Raise(new CurrencySTO(currency.currency_id, currency.VisualValue));
}
