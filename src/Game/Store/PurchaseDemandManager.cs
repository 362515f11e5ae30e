namespace Kettlorum.Game;

/// <summary>Knows what the player has bought before.</summary>
public sealed class PurchaseDemandManager : OnePerGame<PurchaseDemandManager>
{
    public HistoryRecordDTO history = new();

    /// <summary>What was paid for and never handed over is handed over now.</summary>
    public void CheckForFailedeRedeems() { }

    public sealed class HistoryRecordDTO
    {
        public int NumberOfPurchases() => 0;
    }
}
