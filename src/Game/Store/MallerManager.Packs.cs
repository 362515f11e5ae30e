namespace Kettlorum.Game;

/// <remarks>Baskets: the player asks for them at a bubble on a map. By themselves they come only after an advert between two screens, one an evening.</remarks>
public sealed partial class MallerManager
{
    readonly HashSet<string> genericsPackShow = [];

    bool justOpenStarterPack, hasOfferedItself;

    bool MayInterrupt => GameConfig.Interstitial_ads_view && !hasOfferedItself;

    /// <summary>Offers the breakfast for newcomers, if it is served. Tells whether there was something to show.</summary>
    public bool ShowStarterPack()
    {
        if (!GameConfig.ThresholdShowStarterPack()) return false;
        ShowOffer(PopupId.PopupStarterPack, _ => justOpenStarterPack = true);
        return true;
    }

    /// <inheritdoc cref="ShowStarterPack"/>
    public bool AutoShowStarterPack() => !justOpenStarterPack && MayInterrupt && (hasOfferedItself = ShowStarterPack());

    /// <summary>Offers a basket that waits until it is taken. Tells whether it may be shown here.</summary>
    public bool ShowGenericsPack(string pid)
    {
        if (!GameConfig.ThresholdShowGenericPack(pid, ButtonGenericsPack.instance?.SceneName ?? "")) return false;
        ShowOffer(PopupId.PopupGenericPacks, popup => popup?.Need<PopupGenericPack>().SetData(pid));
        return true;
    }

    /// <summary>The same by itself, once an evening for each.</summary>
    public bool AutoShowGenericPack()
    {
        if (!MayInterrupt || ButtonGenericsPack.instance?.currentPackPid is not { Length: > 0 } pid || genericsPackShow.Contains(pid) || !ShowGenericsPack(pid)) return false;
        genericsPackShow.Add(pid);
        return hasOfferedItself = true;
    }

    /// <summary>Offers a basket that is there for a while.</summary>
    public void ShowInterPack(string pid)
    {
        if (PurchaseManager.instance.FindOffer3(pid) is { } offer) ShowOffer(PopupId.OfferPack3, popup => popup?.Need<PopupBonusPack>().SetData(offer));
    }

    /// <summary>The same by itself, while its time runs. Tells whether it does.</summary>
    public bool AutoShowInterPack(string pid)
    {
        if (!MayInterrupt || PurchaseManager.instance.FindOffer3(pid) is not { CanClaim: true } offer || !offer.duration.IsShown()) return false;
        ShowInterPack(pid);
        return hasOfferedItself = true;
    }

    /// <summary>Offers the luggage that was left at the long table.</summary>
    public void ShowHeritageOffer()
    {
        LoadingManager.instance.ShowLoading();
        PurchaseManager.instance.OpenIAP(static success =>
        {
            LoadingManager.instance.HideLoading();
            if (success && GameConfig.CanShowHeritageOffer()) PopupManager.instance.ShowPopup(static root => root.Add(new PopupHeritageOffer()), "HeritageOffer");
        });
    }
}
