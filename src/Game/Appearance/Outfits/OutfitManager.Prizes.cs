namespace Kettlorum.Game;

/// <remarks>Clothes that are won.</remarks>
public sealed partial class OutfitManager
{
    const int TicketsForDuplicate = 20;

    /// <summary>
    /// Hangs a prize in the wardrobe. For what hangs there already the player has tickets at once; give their bar a sign when it may show them
    /// (<see cref="BalanceManager.UpdateCurrency"/>). Null when nothing comes back.
    /// </summary>
    public CurrencySTO? Win(OutfitCatalogManager.OutfitOfferPieceDTO piece)
    {
        if (piece.rented || GetItem(piece.outfit_id)?.GetSelection(piece.selection_id) is not { } item) return null;
        if (item.IsCollected) return Refund();
        Collect(piece.outfit_id, piece.selection_id, save: true);
        // The capsule machine's first prize is put on at once.
        if (piece.selection_id is GameConfig.FIRST_PRIZE_GACHAGAME or GameConfig.FIRST_PRIZE_GACHAGAME_BOY) Preview(piece.outfit_id, piece.selection_id, _equip_if_collected: true);
        return null;
    }

    /// <summary>For what the player has already. It is his.</summary>
    internal static CurrencySTO Refund()
    {
        var refund = new CurrencySTO(CurrencyId.TicketsDecos, TicketsForDuplicate, TrackingAnalManager.SOURCE_DUPE_REFUND);
        BalanceManager.instance.AddCurrency(refund.currency_id, refund.value, refund.tag, update: false);
        return refund;
    }
}
