using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Store;

/// <remarks>What events sell, while they last.</remarks>
public sealed partial class MallerManager
{
    /// <summary>A cafe has its birthday. The party begins with the first look at its suit. Tells whether there was something to show.</summary>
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

    /// <summary>Today's dark pot.</summary>
    public void ShowBlackFridayPack()
    {
        if (PurchaseManager.instance.FindSpecialItem(PID_BFSALE) is not null)
            ShowOffer(PopupId.BlackFridayPack);
    }

    /// <summary>Something that is warm for some hours, in the window that it names. Tells whether there was something to show.</summary>
    public bool ShowFlashDeal(FlashDealManager.FlashDealDTO deal)
    {
        if (!Enum.TryParse<PopupId>(deal.popup_id, out var window))
            return false;
        if (window != PopupId.OfferPack2)
            return ShowSpecialItemMenu(deal.pid, window, deal);
        ShowOffer(window, popup => popup?.Need<PopupOfferPack2>().SetData(deal));
        return true;
    }

    public void ShowTimedPromo(TimedPromoManager.PromoId id)
    {
        if (TimedPromoManager.instance.GetPromo(id)?.PopupId is { } popup)
            ShowOffer(popup);
    }

    /// <summary>The parcel from afar.</summary>
    public void ShowExtraOfferVariant() =>
        OpenStore(static success =>
        {
            if (!success || ExtraOfferManager.instance.active_offer is not { } parcel)
                return;
            ExtraOfferManager.instance.CheckSmartOffer();
            var variant = NumberUtils.TryParse(Tracking.instance.GetRemoteValue("iap_bundle_offer_variant"), 0);
            PopupManager.instance.ShowPopup<PopupExtraOffer>(
                PopupId.ExtraOfferPack,
                popup => popup.SetData(parcel, variant)
            );
        });

    /// <summary>A basket of the token event, as long as there is such an event. Tells whether there was something to show.</summary>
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
            ShowOffer(PopupId.GlobalEventPack, popup => popup?.Need<PopupGlobalEventPack>().SetData(offer));
    }

    /// <summary>Bread and salt for the season's cafe.</summary>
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

    /// <summary>The luggage by itself, to whoever comes to the long table: it is there for a day only. Tells whether there was something to show.</summary>
    public bool AutoShowHeritageOffer() =>
        MentionOnce(
            PID_HERITAGE_OFFER_10USD,
            static () =>
            {
                if (!CanShowHeritageOffer())
                    return false;
                instance.ShowHeritageOffer();
                return true;
            }
        );

    /// <summary>Offers the luggage that was left at the long table.</summary>
    public void ShowHeritageOffer() =>
        OpenStore(static success =>
        {
            if (success && CanShowHeritageOffer())
                PopupManager.instance.ShowPopup(static root => root.Add(new PopupHeritageOffer()), "HeritageOffer");
        });

    /// <summary>Bread and salt for the cafe on Vellmar's shore.</summary>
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
