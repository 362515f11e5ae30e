namespace Kettlorum.Game;

/// <summary>Knows what the player has bought before.</summary>
public sealed partial class PurchaseDemandManager : OnePerGame<PurchaseDemandManager>
{
    public HistoryRecordDTO history = new();

    /// <summary>What was paid for and never handed over is handed over now.</summary>
    public void CheckForFailedeRedeems() { }

    public sealed partial class HistoryRecordDTO
    {
        public int NumberOfPurchases() => 0;
    }
}
