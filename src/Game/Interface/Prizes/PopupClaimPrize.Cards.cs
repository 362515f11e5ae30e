namespace Kettlorum.Game;

/// <remarks>What is in it.</remarks>
public partial class PopupClaimPrize
{
    /// <summary>In the order in which they come out.</summary>
    protected List<PrizeCard> prizes { get; } = [];

    /// <summary>To be filled before it starts. What is in it is the player's from now on.</summary>
    /// <param name="package">Keychains, spices and lucky bags are left to other popups.</param>
    /// <param name="save_on_cloud">The claim also writes the cloud copy.</param>
    public void SetData(PopupClaimPrizeDTO package, bool save_on_cloud = true)
    {
        SavesOnCloud = save_on_cloud;
        var currencies = package.GetPieces_currency(merge: true);
        package.Pay();
        foreach (var piece in package.Pieces_powerup) Deal<PopupClaimPowerUpPrize>().SetData(piece);
        foreach (var piece in currencies) Deal<PopupClaimCurrencyPrize>().SetData(piece);
        foreach (var piece in package.Pieces_unlimited) Deal<PopupClaimUnlimitedPrize>().SetData(piece);
        foreach (var piece in package.Pieces_gacha_spin) Deal<PopupClaimGachaSpinPrize>().SetData(piece);
        foreach (var _ in package.Pieces_boost_skills) Deal<PopupClaimBoostSkillsPrize>().SetData();
        foreach (var piece in package.Pieces_Generics) Deal<PopupClaimGenericPrize>().SetData(piece);
        foreach (var piece in InShowOrder(package.Pieces_outfit)) Deal<PopupClaimOutfitPrize>().SetData(piece);
        foreach (var piece in package.Pieces_dance) Deal<PopupClaimDancePrize>().SetData(piece);
        Set(package.loc_title, ChestOf(package));
        if (package.Pieces_boost_skills.Count > 0) onClaim += ShopSkills.ShowBoostSkills;
        money.currencies_to_show = [.. currencies.Select(static piece => piece.currency_id)];
    }

    /// <summary>Hidden in the chest.</summary>
    protected T Deal<T>() where T : PrizeCard, new()
    {
        var card = cont_prizes.Child("card").Add(new T());
        prizes.Add(card);
        return card;
    }

    /// <summary>The rarest last, and suits after all else.</summary>
    static List<OutfitCatalogManager.OutfitOfferPieceDTO> InShowOrder(List<OutfitCatalogManager.OutfitOfferPieceDTO> pieces)
    {
        SortUtils.QuickSort(pieces, static (one, other) => IsSuit(one) == IsSuit(other) ? RarityOf(one) < RarityOf(other) : IsSuit(other));
        return pieces;
    }

    static bool IsSuit(OutfitCatalogManager.OutfitOfferPieceDTO piece) => piece.outfit_id is OutfitManager.OutfitId.Suits_Boy or OutfitManager.OutfitId.Suits_Girl;

    static OutfitManager.RarityId RarityOf(OutfitCatalogManager.OutfitOfferPieceDTO piece) =>
        OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id)?.rarity ?? default;
}
