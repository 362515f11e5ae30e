namespace Kettlorum.Game.Store;

/// <summary>Sells a bundle that stays available until the player buys it.</summary>
public sealed class PopupGenericPack : PopupOffer
{
    PurchaseManager.OfferDTO3? offer;

    public void SetData(string pid) => offer = PurchaseManager.instance.FindOffer3(pid);

    protected override void Fill()
    {
        if (offer is not null)
            Window(new Words(offer.loc_title), new() { Goods = [BundleColumn(offer)] });
    }
}
