namespace Kettlorum.Game.Core;

/// <summary>Which offer may show itself now. Asking for one starts its time.</summary>
public static partial class GameConfig
{
    /// <summary>How long they last, in seconds.</summary>
    public const int HERITAGE_OFFER_CD = 86400;
    public const int VELLMAR_OFFER_CD = 172800;

    /// <summary>Remembered from the first look at each offer on the map, which starts its time.</summary>
    public const string SAVE_HERITAGE_MAP_VISTO = "herit_map_visto";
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

    /// <summary>Of the two starter packs the player takes one, so both must still be there.</summary>
    public static bool ThresholdShowStarterPack() =>
        Store.CanStore
        && Unlocks.Baskets.IsOpen
        && ThresholdShowPack(PID_ISTARTERPACK_V6_OP1)
        && ThresholdShowPack(PID_ISTARTERPACK_V6_OP2);

    /// <summary>Bought, or gone for good.</summary>
    public static bool ClaimedStarterPack() =>
        !ThresholdShowPack(PID_ISTARTERPACK_V6_OP1) || !ThresholdShowPack(PID_ISTARTERPACK_V6_OP2);

    /// <summary>After the starter pack comes the super pack, then the mega pack, and then the one that fits the place.</summary>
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

    /// <summary>Once the player has seen it, the offer outlasts its season. Where the diner stands in for the season's cafe, nothing is new.</summary>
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

    /// <summary>The further the player is in an event, the less its outfit costs.</summary>
    /// <param name="milestone">The last one reached, from 0; -1 for none.</param>
    public static CurrencySTO GetOutfitEventPrice(int milestone)
    {
        var discount = milestone < 0 ? 0 : Math.Clamp((milestone + 1) * .2f, 0, .8f);
        return new(CurrencyId.Gems, MathF.Round(OutfitEventPrice_base * (1 - discount)));
    }

    static bool HasStock(string pid) => Store.FindOffer3(pid)?.currentStock > 0;

    /// <summary>The map of the long table is open. Null when it is not.</summary>
    static GlobalEventManager.EventDTO? Heritage =>
        GlobalEventManager.instance.Find(GlobalEventManager.GlobalEventId.Heritance2022) is { } feast
        && feast.IsAvailable()
            ? feast
            : null;

    /// <summary>A day from this year's first look at the table, unless the feast ends before.</summary>
    public static int GetHeritageOfferETA() =>
        Heritage is { } feast
            ? Math.Min(
                LeftSinceFirstLook(MallerManager.instance.HeritageMapSeen, HERITAGE_OFFER_CD, forgottenAfter: HalfYear),
                feast.SecondsLeft
            )
            : 0;

    /// <summary>Two days from the first look.</summary>
    public static int GetVellmarOfferETA() =>
        LeftSinceFirstLook(MallerManager.instance.VellmarMapSeen, VELLMAR_OFFER_CD);

    /// <summary>The table is laid once a year, and cleared long before so many seconds have passed.</summary>
    const int HalfYear = 15_552_000;

    static int LeftSinceFirstLook(Moment firstLook, int seconds, int forgottenAfter = int.MaxValue)
    {
        if (firstLook.Start == Moment.LongAgo || firstLook.Elapsed > forgottenAfter)
        {
            firstLook.Begin();
            SaveManager.instance.Save(saveCloud: false, "first look");
        }
        return firstLook.Left(seconds);
    }
}
