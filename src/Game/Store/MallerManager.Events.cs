using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Store;

/// <remarks>This file adds what is sold during events.</remarks>
public sealed partial class MallerManager
{
    /// <summary>
    /// Starts a cafe's birthday party by showing the suit that belongs to it. Returns true if there was something to
    /// show.
    /// </summary>
    public bool ShowLocalEvent()
    {
        if (PopupManager.instance.FindPopup(PopupId.LocalEvent) is null)
            return false;
        OpenStore(static success =>
        {
            if (!success)
                return;
            LocalEventManager.instance.Unlock();
            PopupManager.instance.ShowPopup(PopupId.LocalEvent);
        });
        return true;
    }

    /// <summary>Shows today's offer of the Black Friday week.</summary>
    public void ShowBlackFridayPack()
    {
        if (PurchaseManager.instance.FindSpecialItem(PID_BFSALE) is not null)
            ShowOffer(PopupId.BlackFridayPack);
    }

    /// <summary>
    /// Shows a deal that lasts for a few hours. The deal itself says which popup presents it. Returns true if there was
    /// something to show.
    /// </summary>
    public bool ShowFlashDeal(FlashDealManager.FlashDealDTO deal)
    {
        if (!Enum.TryParse<PopupId>(deal.popup_id, out var popupId))
            return false;
        if (popupId != PopupId.OfferPack2)
            return ShowSpecialItemMenu(deal.pid, popupId, deal);
        ShowOffer(popupId, popup => popup?.GetRequired<PopupOfferPack2>().SetData(deal));
        return true;
    }

    public void ShowTimedPromo(TimedPromoManager.PromoId id)
    {
        if (TimedPromoManager.instance.GetPromo(id)?.PopupId is { } popup)
            ShowOffer(popup);
    }

    /// <summary>Shows the current extra offer, see <see cref="ExtraOfferManager"/>.</summary>
    public void ShowExtraOfferVariant() =>
        OpenStore(static success =>
        {
            if (!success || ExtraOfferManager.instance.active_offer is not { } offer)
                return;
            ExtraOfferManager.instance.CheckSmartOffer();
            var variant = NumberUtils.TryParse(Tracking.instance.GetRemoteValue("iap_bundle_offer_variant"), 0);
            PopupManager.instance.ShowPopup<PopupExtraOffer>(
                PopupId.ExtraOfferPack,
                popup => popup.SetData(offer, variant)
            );
        });

    /// <summary>
    /// Offers the bundle of the token event, if there is such an event at the moment. Returns true if there was
    /// something to show.
    /// </summary>
    public bool ShowGlobalEventPack()
    {
        if (
            !Unlocks.Baskets.IsOpen
            || !TokenEventManager.instance.IsAvailable()
            || PurchaseManager.instance.FindOffer3(PID_GLOBAL_EVENT_OFFER_5USD) is not { } offer
        )
            return false;
        offer.Tick();
        if (!offer.CanClaim || !offer.duration.Show())
            return false;
        OpenGlobalEventPack(offer.pid);
        return true;
    }

    public void OpenGlobalEventPack(string pid)
    {
        if (PurchaseManager.instance.FindOffer3(pid) is { } offer)
            ShowOffer(PopupId.GlobalEventPack, popup => popup?.GetRequired<PopupGlobalEventPack>().SetData(offer));
    }

    /// <summary>Offers the bundle "Bread and salt" for the season's cafe.</summary>
    public void ShowGlobalEventOffer() =>
        OpenStore(static success =>
        {
            if (
                success
                && CanShowGlobalEventOffer()
                && PurchaseManager.instance.FindOffer3(PID_GLOBALEVENT_OFFER_5USD) is { } offer
            )
                PopupManager.instance.ShowPopup<PopupGlobalEventOffer>(
                    PopupId.GlobalEventOffer,
                    popup => popup.SetData(offer)
                );
        });

    /// <summary>
    /// Offers the bundle "Lost luggage" automatically. It's only sold for a day, so this is called when the player
    /// opens the map of the yearly event "The Long Table". Returns true if there was something to show.
    /// </summary>
    public bool AutoShowHeritageOffer() =>
        OfferAutomaticallyOnceAYear(
            PID_HERITAGE_OFFER_10USD,
            static () =>
            {
                if (!CanShowHeritageOffer())
                    return false;
                instance.ShowHeritageOffer();
                return true;
            }
        );

    /// <summary>
    /// Offers the bundle "Lost luggage", which is sold on the map of the yearly event "The Long Table".
    /// </summary>
    public void ShowHeritageOffer() =>
        OpenStore(static success =>
        {
            if (success && CanShowHeritageOffer())
                PopupManager.instance.ShowPopup(static root => root.Add(new PopupHeritageOffer()), "HeritageOffer");
        });

    /// <summary>Offers the bundle "Bread and salt" for the cafe on Vellmar's shore.</summary>
    public void ShowVellmarOffer() =>
        OpenStore(static success =>
        {
            if (
                success
                && CanShowVellmarOffer()
                && PurchaseManager.instance.FindOffer3(PID_NEW_CAFE_OFFER_5USD) is { } offer
            )
                PopupManager.instance.ShowPopup(
                    root => root.Add(new PopupVellmarOffer()).SetData(offer),
                    "VellmarOffer"
                );
        });
}
