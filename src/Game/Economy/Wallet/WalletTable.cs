namespace Kettlorum.Game.Economy;

/// <summary>
/// Reads content/wallet.json: what a new player owns, which currencies are refilled over time, and the periods during
/// which a currency is unlimited.
/// </summary>
static class WalletTable
{
    sealed record Wallet(
        Dictionary<CurrencyId, float> StartValues,
        Dictionary<CurrencyId, Refill> Refills,
        Dictionary<BalanceManager.UnlimitedRefillId, FreeTime> UnlimitedRefills
    );

    /// <param name="Amount">The amount that each refill adds.</param>
    /// <param name="Most">The amount at which the refills stop.</param>
    /// <param name="Seconds">The time between two refills.</param>
    sealed record Refill(float Amount, float Most, int Seconds);

    sealed record FreeTime(CurrencyId Currency, int Minutes);

    static readonly PerGame<Wallet> wallet = new(static () => Content.Table<Wallet>("wallet.json"));

    internal static BalanceManager.CurrencyDTO[] Currencies() =>
        [.. wallet.Value.StartValues.Select(static entry => new BalanceManager.CurrencyDTO(entry.Key, entry.Value))];

    internal static RefillManager.RefillDTO[] Refills() =>
        [
            .. wallet.Value.Refills.Select(static entry => new RefillManager.RefillDTO(
                entry.Key,
                entry.Value.Amount,
                entry.Value.Most,
                entry.Value.Seconds
            )),
        ];

    internal static List<BalanceManager.UnlimitedRefillDTO> UnlimitedRefills() =>
        [
            .. wallet.Value.UnlimitedRefills.Select(static entry =>
            {
                var (id, refill) = entry;
                var textId = $"unlimited_{refill.Currency}".ToLowerInvariant();
                return new BalanceManager.UnlimitedRefillDTO(
                    id,
                    refill.Currency,
                    refill.Minutes * 60,
                    textId,
                    $"{textId}_desc"
                );
            }),
        ];
}
