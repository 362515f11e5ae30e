namespace Kettlorum.Game;

/// <summary>Which offer may show itself now. Asking for one starts its time.</summary>
public static partial class GameConfig
{
    static PurchaseManager Store => PurchaseManager.instance;

    public static bool ThresholdShowPack(string pid)
    {
        if (!Store.CanStore || Store.FindOffer3(pid) is not { } offer) return false;
        offer.duration.Show();
        return offer.CanClaim && offer.duration.IsShown();
    }

    /// <summary>Of the two starter packs the player takes one, so both must still be there.</summary>
    public static bool ThresholdShowStarterPack() =>
        Store.CanStore && Progress > 2 && ThresholdShowPack(PID_ISTARTERPACK_V6_OP1) && ThresholdShowPack(PID_ISTARTERPACK_V6_OP2);

    /// <summary>Bought, or gone for good.</summary>
    public static bool ClaimedStarterPack() => !ThresholdShowPack(PID_ISTARTERPACK_V6_OP1) || !ThresholdShowPack(PID_ISTARTERPACK_V6_OP2);

    /// <summary>After the starter pack comes the super pack, then the mega pack, and then the one that fits the place.</summary>
    public static bool ThresholdShowGenericPack(string pid, string SceneName)
    {
        if (!Store.CanStore || Progress <= 2 || !ClaimedStarterPack()) return false;
        if (ThresholdShowPack(PID_GENERIC_SUPER_PACK_V8)) return pid == PID_GENERIC_SUPER_PACK_V8;
        if (ThresholdShowPack(PID_GENERIC_MEGA_PACK_V8)) return pid == PID_GENERIC_MEGA_PACK_V8;
        return pid == SceneName switch
        {
            "LevelMap" => PID_GENERIC_PACK_TRAVEL_V8,
            "BattleModeBrief" or "BattleModeResults" => PID_GENERIC_PACK_BATTLE_V8,
            _ => PID_GENERIC_PACK_COLLECTOR_V8,
        };
    }

    /// <summary>What guests play with, the wifi corner and the warranty are never sold for a while only.</summary>
    public static bool Can_Show_Limited_Offer(string id) => !OverrideArcade(id) && !SpotDTO.IsComfort(id);

    public static bool CanShowHeritageOffer() =>
        HasStock(PID_HERITAGE_OFFER_5USD) && HasStock(PID_HERITAGE_OFFER_10USD) && HasStock(PID_HERITAGE_OFFER_20USD) && GetHeritageOfferETA() > 0;

    public static bool CanShowVellmarOffer() =>
        HasStock(PID_NEW_CAFE_OFFER_5USD) && GuideManager.instance.IsVisto(GuideManager.GuideId.Saltmere) && GetVellmarOfferETA() > 0;

    /// <summary>Once the player has seen it, the offer outlasts its season. Where the diner stands in for the season's cafe, nothing is new.</summary>
    public static bool CanShowGlobalEventOffer()
    {
        if (GlobalEventConfig.LATEST_SEASON == StageId.Usa || Store.FindOffer3(PID_GLOBALEVENT_OFFER_5USD) is not { } offer) return false;
        if (GetGlobalEventETA() == 0 && !offer.duration.IsShown()) return false;
        if (Cafe(GlobalEventConfig.LATEST_SEASON).GetStatus != LevelManager.StageDTO.StageStatus.Open || !offer.CanClaim) return false;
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
}
