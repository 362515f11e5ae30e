namespace Kettlorum.Game.Store;

/// <summary>
/// Opens something that is sold during an event. It's only shown if the player has chosen a cook, and there is a store.
/// </summary>
public abstract class EventBubble : OfferBubble
{
    public sealed override bool CanShow() =>
        GenderManager.instance.HasGender && PurchaseManager.instance.CanStore && IsOnSale;

    private protected abstract bool IsOnSale { get; }
}

/// <summary>Opens the bundle "Lost luggage", which is sold during the yearly event "The Long Table".</summary>
/// <param name="sceneName">The screen that the bubble is on. It's only shown on the map of the event.</param>
public sealed class ButtonHeritageOffer(string sceneName) : EventBubble
{
    private protected override PurchaseManager.OfferDTO3? Offer =>
        PurchaseManager.instance.FindOffer3(GameConfig.PID_HERITAGE_OFFER_10USD);
    private protected override int? SecondsLeft => GameConfig.GetHeritageOfferETA();
    private protected override bool IsOnSale =>
        sceneName == OfferBubbles.LongTable && GameConfig.CanShowHeritageOffer();

    private protected override void Open() => MallerManager.instance.ShowHeritageOffer();
}

/// <summary>Opens the bundle "Bread and salt" for the cafe on Vellmar's shore.</summary>
public sealed class ButtonVellmarOffer : EventBubble
{
    private protected override PurchaseManager.OfferDTO3? Offer =>
        PurchaseManager.instance.FindOffer3(GameConfig.PID_NEW_CAFE_OFFER_5USD);
    private protected override int? SecondsLeft => GameConfig.GetVellmarOfferETA();
    private protected override bool IsOnSale =>
        LevelManager.instance.Stage == StageId.Vellmar && GameConfig.CanShowVellmarOffer();

    private protected override void Open() => MallerManager.instance.ShowVellmarOffer();
}

/// <summary>Opens the bundle for the season's cafe.</summary>
/// <param name="is_in_level_screen">
/// If true, the bubble is on the map with a cafe's days, and is only shown in the season's cafe.
/// </param>
public sealed class GlobalOfferEventButton(bool is_in_level_screen) : EventBubble
{
    private protected override PurchaseManager.OfferDTO3? Offer =>
        PurchaseManager.instance.FindOffer3(GameConfig.PID_GLOBALEVENT_OFFER_5USD);
    private protected override bool IsOnSale =>
        (!is_in_level_screen || LevelManager.instance.Stage == GlobalEventConfig.LATEST_SEASON)
        && GameConfig.CanShowGlobalEventOffer();

    private protected override void Open() => MallerManager.instance.ShowGlobalEventOffer();
}

/// <summary>
/// Opens today's offer of the Black Friday week. The button is hidden once the player has bought the last day's offer.
/// </summary>
public sealed class ButtonBlackFriday : EventBubble
{
    private protected override PurchaseManager.OfferDTO3? Offer => null;
    private protected override string PictureName => "interface/store/bfsale";
    private protected override int? SecondsLeft => (int)BlackFridayManager.instance.TimeLeftEvent().TotalSeconds;
    private protected override bool IsOnSale =>
        BlackFridayManager.instance.IsAvailable() && !BlackFridayManager.instance.ClaimedLastOffer();

    private protected override void Open() => MallerManager.instance.ShowBlackFridayPack();
}

/// <summary>Opens the current extra offer, see <see cref="ExtraOfferManager"/>.</summary>
public sealed class ButtonExtraOffer : EventBubble
{
    static ExtraOfferDTO? ExtraOffer => ExtraOfferManager.instance.active_offer;

    private protected override PurchaseManager.OfferDTO3? Offer => ExtraOffer?.GetVariant(0);
    private protected override string PictureName =>
        ExtraOfferManager.instance.bundle_resources?.btn_content ?? base.PictureName;
    private protected override int? SecondsLeft => ExtraOffer?.GetETA();
    private protected override bool IsOnSale => ExtraOffer?.IsAvailable() == true;

    private protected override void Open() => MallerManager.instance.ShowExtraOfferVariant();
}

/// <summary>Opens a sale that comes back every year.</summary>
public class ButtonTimedPromo(TimedPromoManager.PromoId promoId) : EventBubble
{
    TimedPromoManager.PromoDTO? promoDTO => TimedPromoManager.instance.GetPromo(promoId);

    private protected override PurchaseManager.OfferDTO3? Offer => null;
    private protected override int? SecondsLeft => (int?)promoDTO?.TimeLeftPromo().TotalSeconds;
    private protected override bool IsOnSale => promoDTO?.IsAvailable() == true;

    private protected override void Open() => MallerManager.instance.ShowTimedPromo(promoId);
}

/// <summary>Opens the lucky bags of the last week of the year. It's only shown where the shop sells them.</summary>
public sealed class ButtonNewYearSale() : ButtonTimedPromo(TimedPromoManager.PromoId.NewYear2022)
{
    private protected override string PictureName => "interface/store/party-hat";
    private protected override bool IsOnSale => base.IsOnSale && ShopWindow.HasBags;

    private protected override void Open() => ShopWindow.Open(ShopWindow.ShopCategoryId.Packs);
}

/// <summary>Opens the current deal. If there are several, it opens the oldest.</summary>
public sealed class ButtonFlashDeal : EventBubble
{
    static FlashDealManager.FlashDealDTO? deal => FlashDealManager.instance.GetDeal();

    private protected override PurchaseManager.OfferDTO3? Offer => null;
    private protected override string PictureName =>
        deal?.popup_id == $"{PopupId.OfferOutfit}" ? "interface/prize/outfit" : "interface/store/superpack";
    private protected override int? SecondsLeft => deal?.GetETA();
    private protected override bool IsOnSale => deal is not null;

    private protected override void Open()
    {
        if (deal is { } current)
            MallerManager.instance.ShowFlashDeal(current);
    }
}
