using System.Text.Json.Serialization;

namespace Kettlorum.Game;

/// <summary>The wallet. So far it only knows what money looks like.</summary>
public sealed partial class BalanceManager : OnePerGame<BalanceManager>
{
    /// <summary>An amount of one currency: a price, a prize, a balance.</summary>
    /// <param name="currency_id">Which currency.</param>
    /// <param name="value">How much.</param>
    /// <param name="tag">Where it comes from, for the books.</param>
    /// <param name="isBigDeal">Worth a little celebration when it is handed over.</param>
    [method: JsonConstructor]
    public readonly record struct CurrencySTO(CurrencyId currency_id, float value, string tag = "source_free", bool isBigDeal = false);

    /// <summary>Every currency by name, with its balance in whole pieces.</summary>
    public IReadOnlyList<(string Currency, int Amount)> GetAllCurrencies() => [];
}
