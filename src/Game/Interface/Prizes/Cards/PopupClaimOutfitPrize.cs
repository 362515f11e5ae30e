namespace Kettlorum.Game;

/// <summary>Something to wear, and who would wear it.</summary>
public sealed class PopupClaimOutfitPrize : WardrobeCard
{
    /// <summary>It hangs in the wardrobe from now on.</summary>
    public void SetData(OutfitCatalogManager.OutfitOfferPieceDTO piece)
    {
        if (OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id) is not { } item) return;
        Show(item, OutfitManager.instance.Win(piece));
        if (piece.rented) OnFront.Picture("clock", 36, 40, 58);
    }

    /// <summary>It hangs there already.</summary>
    internal void Show(OutfitLevelDTO item, CurrencySTO? refund) => Show(root => OutfitPicture.Build(root, item), item.rarity, refund);
}

/// <summary>A dance, and the player's cook who dances it.</summary>
public sealed class PopupClaimDancePrize : WardrobeCard
{
    /// <summary>The cook can dance it from now on.</summary>
    public void SetData(DanceManager.DanceOfferPieceDTO piece)
    {
        if (DanceManager.instance.Dances.GetSelection(piece.selection_id) is { } dance) Show(dance, DanceManager.instance.Win(piece));
    }

    /// <summary>He can already.</summary>
    internal void Show(DanceLevelDTO dance, CurrencySTO? refund) => Show(root => DancePicture.Build(root, dance), (OutfitManager.RarityId)dance.rarity, refund);
}
