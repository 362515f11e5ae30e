namespace Kettlorum.Game.Core;

/// <summary>Decides which offers may be shown now. Checking an offer also starts its countdown.</summary>
public static partial class GameConfig
{
    /// <summary>How long the offer of the yearly event "The Long Table" lasts, in seconds.</summary>
    public const int HERITAGE_OFFER_CD = 86400;

    /// <summary>How long the offer for the cafe on Vellmar's shore lasts, in seconds.</summary>
    public const int VELLMAR_OFFER_CD = 172800;

    /// <summary>
    /// The key for saving when the player first saw the offer of the event "The Long Table", which starts its
    /// countdown.
    /// </summary>
    public const string SAVE_HERITAGE_MAP_VISTO = "herit_map_visto";

    /// <summary>The key for saving when the player first saw the offer for the cafe on Vellmar's shore.</summary>
    public const string SAVE_VELLMAR_MAP_VISTO = "vellmar_map_visto";

    const float OutfitEventPrice_base = 60;

    static PurchaseManager Store => PurchaseManager.instance;

    public static bool ThresholdShowPack(string pid)
    {
        if (!Store.CanStore || Store.FindOffer3(pid) is not { } offer)
            return false;
        offer.duration.Show();
        return offer.CanClaim && offer.duration.IsShown();
    }

    /// <summary>Returns true if both starter packs are available. The player can only buy one of them.</summary>
    public static bool ThresholdShowStarterPack() =>
        Store.CanStore
        && Unlocks.Baskets.IsOpen
        && ThresholdShowPack(PID_ISTARTERPACK_V6_OP1)
        && ThresholdShowPack(PID_ISTARTERPACK_V6_OP2);

    /// <summary>Returns true if the player has bought a starter pack, or can't get one any more.</summary>
    public static bool ClaimedStarterPack() =>
        !ThresholdShowPack(PID_ISTARTERPACK_V6_OP1) || !ThresholdShowPack(PID_ISTARTERPACK_V6_OP2);

    /// <summary>
    /// Returns true if this bundle may be offered on this screen. After the starter pack comes the super pack, then the
    /// mega pack, and then the one that fits the screen.
    /// </summary>
    public static bool ThresholdShowGenericPack(string pid, string SceneName)
    {
        if (!Store.CanStore || !Unlocks.Baskets.IsOpen || !ClaimedStarterPack())
            return false;
        if (ThresholdShowPack(PID_GENERIC_SUPER_PACK_V8))
            return pid == PID_GENERIC_SUPER_PACK_V8;
        if (ThresholdShowPack(PID_GENERIC_MEGA_PACK_V8))
            return pid == PID_GENERIC_MEGA_PACK_V8;
        return pid
            == SceneName switch
            {
                "LevelMap" => PID_GENERIC_PACK_TRAVEL_V8,
                "BattleModeBrief" or "BattleModeResults" => PID_GENERIC_PACK_BATTLE_V8,
                _ => PID_GENERIC_PACK_COLLECTOR_V8,
            };
    }

    public static bool CanShowHeritageOffer() =>
        HasStock(PID_HERITAGE_OFFER_5USD)
        && HasStock(PID_HERITAGE_OFFER_10USD)
        && HasStock(PID_HERITAGE_OFFER_20USD)
        && GetHeritageOfferETA() > 0;

    public static bool CanShowVellmarOffer() =>
        HasStock(PID_NEW_CAFE_OFFER_5USD)
        && GuideManager.instance.IsVisto(GuideManager.GuideId.Saltmere)
        && GetVellmarOfferETA() > 0;

    /// <summary>
    /// Returns true if the bundle for the season's cafe may be offered. Once the player has seen it, it stays available
    /// until its countdown ends, even if the season ends first. Some seasons have no cafe of their own and use the
    /// diner, so they have no bundle.
    /// </summary>
    public static bool CanShowGlobalEventOffer()
    {
        if (
            GlobalEventConfig.LATEST_SEASON == StageId.Usa
            || Store.FindOffer3(PID_GLOBALEVENT_OFFER_5USD) is not { } offer
        )
            return false;
        if (GetGlobalEventETA() == 0 && !offer.duration.IsShown())
            return false;
        if (
            Cafe(GlobalEventConfig.LATEST_SEASON).GetStatus != LevelManager.StageDTO.StageStatus.Open
            || !offer.CanClaim
        )
            return false;
        offer.Tick();
        offer.duration.Show();
        return offer.duration.IsShown();
    }

    /// <summary>The price of an event's outfit. The further the player gets in the event, the less it costs.</summary>
    /// <param name="milestone">The last milestone that the player has reached, from 0; -1 for none.</param>
    public static CurrencySTO GetOutfitEventPrice(int milestone)
    {
        var discount = milestone < 0 ? 0 : Math.Clamp((milestone + 1) * .2f, 0, .8f);
        return new(CurrencyId.Gems, MathF.Round(OutfitEventPrice_base * (1 - discount)));
    }

    static bool HasStock(string pid) => Store.FindOffer3(pid)?.currentStock > 0;

    /// <summary>The yearly event "The Long Table", or null if it isn't on.</summary>
    static GlobalEventManager.EventDTO? Heritage =>
        GlobalEventManager.instance.Find(GlobalEventManager.GlobalEventId.Heritance2022) is { } sideEvent
        && sideEvent.IsAvailable()
            ? sideEvent
            : null;

    /// <summary>
    /// Seconds until the offer of the event "The Long Table" expires. That's a day after the player first saw it this
    /// year, or the end of the event if that comes first.
    /// </summary>
    public static int GetHeritageOfferETA() =>
        Heritage is { } sideEvent
            ? Math.Min(
                SecondsLeftSinceFirstSeen(
                    MallerManager.instance.HeritageMapSeen,
                    HERITAGE_OFFER_CD,
                    resetAfter: HalfYear
                ),
                sideEvent.SecondsLeft
            )
            : 0;

    /// <summary>
    /// Seconds until the offer for the cafe on Vellmar's shore expires, two days after the player first saw it.
    /// </summary>
    public static int GetVellmarOfferETA() =>
        SecondsLeftSinceFirstSeen(MallerManager.instance.VellmarMapSeen, VELLMAR_OFFER_CD);

    /// <summary>
    /// The countdown for the offer of the event "The Long Table" starts again if the player first saw the offer more
    /// than this many seconds ago. The event is much shorter than that and comes back every year, so there is one
    /// countdown each year.
    /// </summary>
    const int HalfYear = 15_552_000;

    static int SecondsLeftSinceFirstSeen(Moment firstSeen, int seconds, int resetAfter = int.MaxValue)
    {
        if (firstSeen.Start == Moment.LongAgo || firstSeen.Elapsed > resetAfter)
        {
            firstSeen.SetToNow();
            SaveManager.instance.Save(saveCloud: false, "first look");
        }
        return firstSeen.SecondsLeft(seconds);
    }
}
