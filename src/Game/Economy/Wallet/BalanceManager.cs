using System.Text.Json.Serialization;

namespace Kettlorum.Game.Economy;

/// <summary>
/// The wallet: everything that the player pays with. Each currency has two balances. What is owned counts for prices and is saved; what is
/// shown lags behind while a reward still flies to its bar.
/// </summary>
public sealed partial class BalanceManager : OnePerGame<BalanceManager>
{
    /// <summary>An amount of one currency: a price, a prize, a balance.</summary>
    /// <param name="currency_id">Which currency.</param>
    /// <param name="value">How much.</param>
    /// <param name="tag">Where it comes from, for the books.</param>
    /// <param name="isBigDeal">Worth a little celebration when it is handed over.</param>
    [method: JsonConstructor]
    public readonly record struct CurrencySTO(
        CurrencyId currency_id,
        float value,
        string tag = TrackingAnalManager.SOURCE_FREE,
        bool isBigDeal = false
    );

    readonly Dictionary<CurrencyId, CurrencyDTO> dict_currencies = [];

    public CurrencyDTO[] currencies = WalletTable.Currencies();

    /// <summary>Tells what is to be shown now.</summary>
    public event Action<CurrencySTO>? onMoneyUpdate;

    /// <summary>The player has got so much of it, whatever he sees yet.</summary>
    public event Action<CurrencyId, float>? onEarned;

    protected override void FirstCreated()
    {
        foreach (var currency in currencies)
            dict_currencies.Add(currency.currency_id, currency);
        foreach (var refill in unlimitedRefills)
            dict_unlimitedRefills.Add(refill.id, refill);
    }

    /// <summary>Null for what the wallet does not hold.</summary>
    public CurrencyDTO? FindCurrency(CurrencyId currency_id) => dict_currencies.GetValueOrDefault(currency_id);

    public float GetCurrency(CurrencyId currency_id) =>
        currency_id == CurrencyId.VoucherRework ? Vouchers : FindCurrency(currency_id)?.value ?? 0;

    /// <param name="currency_id">Which currency.</param>
    /// <param name="value">How much.</param>
    /// <param name="tag">Where it comes from, for the books.</param>
    /// <param name="update">Shows it at once. Else it is owned, and shown by <see cref="UpdateCurrency"/> when its coin has arrived.</param>
    /// <param name="subTag">Where exactly.</param>
    public void AddCurrency(CurrencyId currency_id, float value, string tag, bool update = true, string subTag = "")
    {
        if (value == 0)
            return;
        if (currency_id == CurrencyId.VoucherRework)
        {
            VoucherManager.instance.AddVoucher(LevelManager.instance.Stage, value, tag, update, subTag);
            if (update)
                TellVouchers();
            return;
        }
        if (FindCurrency(currency_id) is not { } currency)
            return;
        currency.AddCurrency(value);
        if (update)
            Tell(currency);
        else
            currency.VisualAdd(value);
        if (value > 0)
            onEarned.TellEach(follower => follower(currency_id, value));
        if (tag != TrackingAnalManager.SOURCE_NOPE)
            TrackingAnalManager.Instance.RegisterEarnVC(currency_id, (long)value, tag, subTag);
    }

    public void SubstractCurrency(CurrencySTO price) => SubstractCurrency(price.currency_id, price.value);

    /// <summary>Takes no more than there is, and nothing while the currency is free to spend.</summary>
    public void SubstractCurrency(CurrencyId currency_id, float value)
    {
        if (currency_id == CurrencyId.VoucherRework)
        {
            VoucherManager.instance.SubstractVoucher(LevelManager.instance.Stage, value);
            TellVouchers();
            return;
        }
        if (FindCurrency(currency_id) is not { } currency)
            return;
        if (!currency.IsUnlimitedActive())
            currency.SubstractCurrency(value);
        Tell(currency);
    }

    /// <summary>Shows the oldest amount that was owned but not yet shown.</summary>
    public void UpdateCurrency(CurrencyId currency_id)
    {
        if (currency_id == CurrencyId.VoucherRework)
        {
            TellVouchers();
            return;
        }
        if (FindCurrency(currency_id) is not { } currency)
            return;
        currency.VisualUpdate();
        Tell(currency);
    }

    public bool CanAffordCurrency(CurrencySTO price) => CanAffordCurrency(price.currency_id, price.value);

    public bool CanAffordCurrency(CurrencyId currency_id, float value) =>
        currency_id == CurrencyId.VoucherRework
            ? VoucherManager.instance.CanAffordVoucher(LevelManager.instance.Stage, value)
            : FindCurrency(currency_id) is { } currency && (value <= currency.value || currency.IsUnlimitedActive());

    /// <summary>A price in coins and gems as one figure, to compare it with others.</summary>
    public static float GetUniqueCurrency(float coins, float gems) => gems * 200 + coins;

    /// <summary>Every currency by name, with its balance in whole pieces.</summary>
    public IReadOnlyList<(string Currency, int Amount)> GetAllCurrencies() => [.. currencies.Select(InWholePieces)];

    public IReadOnlyList<(string Currency, int Amount)> GetAllCurrencies(IReadOnlySet<CurrencyId> filter) =>
        [.. currencies.Where(currency => filter.Contains(currency.currency_id)).Select(InWholePieces)];

    static (string, int) InWholePieces(CurrencyDTO currency) => ($"{currency.currency_id}", (int)currency.value);

    static float Vouchers => VoucherManager.instance.GetVoucher(LevelManager.instance.Stage);

    void TellVouchers() => onMoneyUpdate.TellEach(new CurrencySTO(CurrencyId.VoucherRework, Vouchers));

    void Tell(CurrencyDTO currency) =>
        onMoneyUpdate.TellEach(new CurrencySTO(currency.currency_id, currency.VisualValue));
}
