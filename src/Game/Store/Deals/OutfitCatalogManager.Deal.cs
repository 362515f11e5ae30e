namespace Kettlorum.Game.Appearance;

public sealed partial class OutfitCatalogManager
{
    /// <summary>
    /// Offers the cafe's next complete outfit for a few days, unless the player already has a part of it.
    /// </summary>
    public void OfferNextOutfit(StageId stage_id)
    {
        if (!PurchaseManager.instance.HasStock(GameConfig.PID_OUTFIT_OFFER_2) || CheckOffer(stage_id) is not { } look)
            return;
        if (!current_catalog!.CheckAlreadyBought(look))
            return;
        var parameters = new Parameters().AddString("name", look.name).AddString("gender", $"{Gender}");
        FlashDealManager.instance.AddDeal(
            new(
                GameConfig.PID_OUTFIT_OFFER_2,
                $"{PopupId.OfferOutfit}",
                TimeUtils.GetTimerEpoch(),
                hours * 3600,
                parameters
            )
        );
    }

    /// <summary>Returns true if the player has won a part of the outfit since it was offered.</summary>
    internal bool IsPartOwned(Parameters parameters)
    {
        var catalog = CatalogOf(
            parameters.GetString("gender") == nameof(GenderId.Male) ? GenderId.Male : GenderId.Female
        );
        return catalog.FindOffer(parameters.GetString("name")) is { } look && !catalog.CheckAlreadyBought(look);
    }
}
