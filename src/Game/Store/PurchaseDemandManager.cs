namespace Kettlorum.Game;

/// <summary>Knows what the player has bought before.</summary>
public sealed partial class PurchaseDemandManager : OnePerGame<PurchaseDemandManager>
{
    public HistoryRecordDTO history = new();

    public sealed partial class HistoryRecordDTO
    {
        public int NumberOfPurchases() => 0;
    }
}
