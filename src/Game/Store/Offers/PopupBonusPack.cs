namespace Kettlorum.Game;

/// <summary>One basket that is there for a while, and not often.</summary>
public class PopupBonusPack : PopupOffer
{
    PurchaseManager.OfferDTO3? offer;
    TimeSign? timerText;

    public void SetData(PurchaseManager.OfferDTO3 offer) => this.offer = offer;

    /// <summary>How long. Null for as long as it waits.</summary>
    private protected virtual int? SecondsLeft => offer is { duration: { duration: > 0 } window } ? window.GetETA() : null;

    protected override void Fill()
    {
        if (offer is null) return;
        Window(new Words(offer.loc_title), height: 460, products: offer).Piece("room", 0, 0, room =>
        {
            Shelf(room, 812, -137);
            room.Picture(offer.icon_id, 224, -224, -6);
            if (SecondsLeft is not null) room.Box().TimeLeft("", width: 150).Keep(out timerText).At(90, 112);
            if (offer.stock > 0) room.Box().Plate($"{new Words("offer_available")} {offer.currentStock}/{offer.stock}").At(268, 112);
            Unpack(room, Goods.Of(offer), new(64, 48), down: 56);
            if (offer.offer > 0) room.Read($"{Percent(offer.offer)} {new Words("offer_value")}", 17, 170, -104);
        }).At(0, 0);
    }

    protected override void OnTick() => timerText?.Show(Left(SecondsLeft ?? 0), isLow: false);
}

/// <summary>A basket of the token event.</summary>
public sealed class PopupGlobalEventPack : PopupBonusPack;

/// <summary>Bread and salt for the season's cafe.</summary>
public sealed class PopupGlobalEventOffer : PopupBonusPack;

/// <summary>Bread and salt for the cafe on Vellmar's shore, for two days from the first look at it.</summary>
public sealed class PopupVellmarOffer : PopupBonusPack
{
    private protected override int? SecondsLeft => GameConfig.GetVellmarOfferETA();
}
