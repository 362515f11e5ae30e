namespace Kettlorum.Game;

/// <summary>One basket of several things, which is there until somebody takes it.</summary>
public sealed class PopupGenericPack : PopupOffer
{
    PurchaseManager.OfferDTO3? offer;

    public void SetData(string pid) => offer = PurchaseManager.instance.FindOffer3(pid);

    protected override void Fill()
    {
        if (offer is null) return;
        Window(new Words(offer.loc_title), products: offer).Piece("room", 0, 0, room =>
        {
            Shelf(room, 812);
            room.Picture(offer.icon_id, 236, -224, -10);
            Unpack(room, Goods.Of(offer), new(64, 100));
            if (offer.offer > 0) Praise(room, offer, $"{Percent(offer.offer)} {new Words("offer_value")}", 160, -90);
        }).At(0, 0);
    }
}
