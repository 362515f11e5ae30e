namespace Kettlorum.Game;

/// <summary>Clothes on offer, some of them for one cafe. So far none.</summary>
public sealed class OutfitCatalogManager
{
    /// <summary>Something to wear, as a prize or part of an offer.</summary>
    /// <param name="outfit_id">The kind.</param>
    /// <param name="selection_id">Its name.</param>
    /// <param name="rented">Only lent: it does not come into the wardrobe.</param>
    public sealed record OutfitOfferPieceDTO(OutfitManager.OutfitId outfit_id, string selection_id, bool rented = false);

    /// <summary>Something is on offer that belongs to this cafe.</summary>
    public static bool CheckStage(StageId stage_id) => false;
}
