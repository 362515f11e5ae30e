using static Kettlorum.Game.Core.GameConfig;
using static Kettlorum.Game.Guides.GuideManager;

namespace Kettlorum.Game.Store;

/// <remarks>
/// This file adds bundles. The player opens them from a bubble on a map, and now and then one opens by itself.
/// </remarks>
public sealed partial class MallerManager
{
    /// <summary>
    /// True once the starter pack has been shown, until the game is closed. It doesn't matter whether the player opened
    /// it or it opened by itself.
    /// </summary>
    bool justOpenStarterPack;

    /// <summary>
    /// Offers the starter pack, a breakfast for new players, if it's still available. Returns true if there was
    /// something to show.
    /// </summary>
    public bool ShowStarterPack()
    {
        if (!ThresholdShowStarterPack())
            return false;
        ShowOffer(PopupId.PopupStarterPack, _ => justOpenStarterPack = true);
        return true;
    }

    /// <summary>
    /// Offers the starter pack automatically, unless the player has already seen it since the game started. Returns
    /// true if it was shown.
    /// </summary>
    public bool AutoShowStarterPack() =>
        !justOpenStarterPack && OfferAutomatically(PID_ISTARTERPACK_V6_OP1, ShowStarterPack);

    /// <summary>Offers a bundle that has no time limit. Returns false if it can't be offered on this screen.</summary>
    public bool ShowGenericsPack(string pid)
    {
        if (!ThresholdShowGenericPack(pid, ButtonGenericsPack.instance?.SceneName ?? ""))
            return false;
        ShowOffer(PopupId.PopupGenericPacks, popup => popup?.GetRequired<PopupGenericPack>().SetData(pid));
        return true;
    }

    /// <summary>Automatically offers the bundle that has no time limit. Returns true if it was shown.</summary>
    public bool AutoShowGenericPack() =>
        ButtonGenericsPack.instance?.currentPackPid is { Length: > 0 } pid
        && OfferAutomatically(pid, () => ShowGenericsPack(pid));

    /// <summary>Offers a bundle that has a time limit.</summary>
    public void ShowInterPack(string pid)
    {
        if (PurchaseManager.instance.FindOffer3(pid) is { } offer)
            ShowOffer(PopupId.OfferPack3, popup => popup?.GetRequired<PopupBonusPack>().SetData(offer));
    }

    /// <summary>Offers a bundle automatically, and starts its countdown. Returns true if it was shown.</summary>
    public bool AutoShowInterPack(string pid) => OfferAutomatically(pid, () => BeginInterPack(pid));

    static bool BeginInterPack(string pid)
    {
        if (PurchaseManager.instance.FindOffer3(pid) is not { } offer)
            return false;
        offer.Tick();
        if (!offer.CanClaim || !offer.duration.Show())
            return false;
        instance.ShowInterPack(pid);
        return true;
    }

    /// <summary>
    /// Offers the bundle "Second wind" to players who have seen all lessons about duels. Returns true if it was
    /// shown.
    /// </summary>
    public bool ShowTournamentPack()
    {
        GuideId[] lessons = [GuideId.BmBrief_P1, GuideId.BmBrief_P2, GuideId.BmBrief_P3, GuideId.BmUnlock];
        return Array.TrueForAll(lessons, GuideManager.instance.IsVisto) && AutoShowInterPack(PID_ITOURNAMENTPACK_V6);
    }

    /// <summary>
    /// Offers the bundle "Basket of rolls" or, if that can't be shown, "A slice of luck". Only for players who have
    /// been playing for a while and can no longer get the starter pack. Returns true if one was shown.
    /// </summary>
    public bool AutoShowInterPacks()
    {
        const int DaysWorked = 20;
        return Progress > DaysWorked
            && ClaimedStarterPack()
            && (AutoShowInterPack(PID_ISTARTERPACK_V6) || AutoShowInterPack(PID_IMEGAPACK_V6));
    }
}
