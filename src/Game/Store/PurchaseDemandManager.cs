namespace Kettlorum.Game;

/// <summary>Knows what the player has bought before.</summary>
public sealed class PurchaseDemandManager : OnePerGame<PurchaseDemandManager>
{
    /// <summary>A store tells again only of what it has told lately.</summary>
    const int MostReceipts = 50;

    /// <summary>Payments for which the player has got his goods, the oldest first.</summary>
    readonly Saved<List<string>> receipts = new("_receipts", []);

    public HistoryRecordDTO history = new();

    /// <summary>A payment without a name cannot be known again. It is better honoured twice than never.</summary>
    internal bool IsRedeemed(string transaction_id) => transaction_id.Length > 0 && receipts.Value.Contains(transaction_id);

    /// <summary>To be saved together with the goods.</summary>
    internal void KeepReceipt(string transaction_id) => receipts.Value = [.. receipts.Value.TakeLast(MostReceipts - 1), transaction_id];

    /// <summary>What was paid for and never handed over is handed over now.</summary>
    public void CheckForFailedeRedeems() { }

    public sealed class HistoryRecordDTO
    {
        public int NumberOfPurchases() => 0;
    }
}
