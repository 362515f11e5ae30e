using static Kettlorum.Game.Core.GameConfig;
using static Kettlorum.Game.Guides.GuideManager;

namespace Kettlorum.Game.Store;

/// <remarks>Baskets: the player asks for them at a bubble on a map, and now and then they are mentioned to him.</remarks>
public sealed partial class MallerManager
{
    /// <summary>Shown since the game began, one way or the other.</summary>
    bool justOpenStarterPack;

    /// <summary>Offers the breakfast for newcomers, if it is served. Tells whether there was something to show.</summary>
    public bool ShowStarterPack()
    {
        if (!ThresholdShowStarterPack())
            return false;
        ShowOffer(PopupId.PopupStarterPack, _ => justOpenStarterPack = true);
        return true;
    }

    /// <inheritdoc cref="ShowStarterPack"/>
    public bool AutoShowStarterPack() => !justOpenStarterPack && Mention(PID_ISTARTERPACK_V6_OP1, ShowStarterPack);

    /// <summary>Offers a basket that waits until it is taken. Tells whether it may be shown here.</summary>
    public bool ShowGenericsPack(string pid)
    {
        if (!ThresholdShowGenericPack(pid, ButtonGenericsPack.instance?.SceneName ?? ""))
            return false;
        ShowOffer(PopupId.PopupGenericPacks, popup => popup?.Need<PopupGenericPack>().SetData(pid));
        return true;
    }

    /// <summary>Mentions the basket that waits, without being asked.</summary>
    public bool AutoShowGenericPack() =>
        ButtonGenericsPack.instance?.currentPackPid is { Length: > 0 } pid && Mention(pid, () => ShowGenericsPack(pid));

    /// <summary>Offers a basket that is there for a while.</summary>
    public void ShowInterPack(string pid)
    {
        if (PurchaseManager.instance.FindOffer3(pid) is { } offer)
            ShowOffer(PopupId.OfferPack3, popup => popup?.Need<PopupBonusPack>().SetData(offer));
    }

    /// <summary>Mentions a basket without being asked; from then on its time runs. Tells whether it did.</summary>
    public bool AutoShowInterPack(string pid) => Mention(pid, () => BeginInterPack(pid));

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

    /// <summary>Second wind, for who knows all about duels.</summary>
    public bool ShowTournamentPack()
    {
        GuideId[] lessons = [GuideId.BmBrief_P1, GuideId.BmBrief_P2, GuideId.BmBrief_P3, GuideId.BmUnlock];
        return Array.TrueForAll(lessons, GuideManager.instance.IsVisto) && AutoShowInterPack(PID_ITOURNAMENTPACK_V6);
    }

    /// <summary>Rolls, and another time a cake, for who has been here for a while and has seen the breakfast.</summary>
    public bool AutoShowInterPacks()
    {
        const int DaysWorked = 20;
        return Progress > DaysWorked
            && ClaimedStarterPack()
            && (AutoShowInterPack(PID_ISTARTERPACK_V6) || AutoShowInterPack(PID_IMEGAPACK_V6));
    }
}
