namespace Kettlorum.Game;

/// <summary>One basket that is there for a while, and not often.</summary>
public sealed class PopupBonusPack : PopupOffer
{
    PurchaseManager.OfferDTO3? offer;
    TimeSign? timerText;

    public void SetData(PurchaseManager.OfferDTO3 offer) => this.offer = offer;

    protected override void Fill()
    {
        if (offer is null) return;
        var hasEnd = offer.duration.duration > 0;
        Window(new Words(offer.loc_title), height: 460, products: offer).Piece("room", 0, 0, room =>
        {
            Shelf(room, 812, -137);
            room.Picture(offer.icon_id, 224, -224, -6);
            if (hasEnd) room.Box().TimeLeft("", width: 150).Keep(out timerText).At(90, 112);
            if (offer.stock > 0) room.Box().Plate($"{new Words("offer_available")} {offer.currentStock}/{offer.stock}").At(268, 112);
            Goods(room, offer, new(64, 48), down: 56);
        }).At(0, 0);
    }

    protected override void OnTick()
    {
        if (offer is { } pack) timerText?.Show(Left(pack.duration.GetETA()), isLow: false);
    }
}
