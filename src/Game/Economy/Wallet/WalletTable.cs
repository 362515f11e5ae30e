namespace Kettlorum.Game;

/// <summary>What is in a new player's wallet, and for how long things can be free: content/wallet.json.</summary>
static class WalletTable
{
    sealed record Wallet(Dictionary<CurrencyId, float> StartValues, Dictionary<BalanceManager.UnlimitedRefillId, Refill> UnlimitedRefills);
    sealed record Refill(CurrencyId Currency, int Minutes);

    static Wallet Read() => Content.Read<Wallet>("wallet.json");

    internal static BalanceManager.CurrencyDTO[] Currencies() => [.. Read().StartValues.Select(static entry => new BalanceManager.CurrencyDTO(entry.Key, entry.Value))];

    internal static List<BalanceManager.UnlimitedRefillDTO> UnlimitedRefills() => [.. Read().UnlimitedRefills.Select(static entry =>
    {
        var (id, refill) = entry;
        var texts = $"unlimited_{refill.Currency}".ToLowerInvariant();
        return new BalanceManager.UnlimitedRefillDTO(id, refill.Currency, refill.Minutes * 60, texts, UnitOf(refill.Minutes), $"{texts}_desc");
    })];

    /// <summary>"24h", "90m": short enough for every language.</summary>
    static string UnitOf(int minutes) => minutes % 60 == 0 ? $"{minutes / 60}h" : $"{minutes}m";
}
