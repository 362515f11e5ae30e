namespace Kettlorum.Game.Economy;

public sealed partial class BalanceManager
{
    /// <summary>Amounts from several sources, added up by currency.</summary>
    public sealed class CurrencyBundleDTO
    {
        readonly OrderedDictionary<CurrencyId, CurrencySTO> currencies = [];

        public void AddCurrency(CurrencyId currency_id, float value) =>
            currencies[currency_id] = new(currency_id, GetCurrency(currency_id) + value);

        public void SubstractCurrency(CurrencyId currency_id, float value) => AddCurrency(currency_id, -value);

        public void AddBundle(CurrencyBundleDTO bundle)
        {
            foreach (var currency in bundle.currencies.Values.ToArray())
                AddCurrency(currency.currency_id, currency.value);
        }

        public void RemoveCurrency(CurrencyId currency_id) => currencies.Remove(currency_id);

        public float GetCurrency(CurrencyId currency_id) => currencies.GetValueOrDefault(currency_id).value;

        /// <summary>Returns the currencies whose amount is above 0, in the order in which they were added.</summary>
        public List<CurrencySTO> ToList() => [.. currencies.Values.Where(static currency => currency.value > 0)];
    }
}
