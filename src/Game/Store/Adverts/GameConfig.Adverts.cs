namespace Kettlorum.Game.Core;

public static partial class GameConfig
{
    /// <summary>The first day on which the player can be offered the removal of adverts.</summary>
    public const int LEVEL_SHOW_REMOVE_ADS = 12;

    /// <summary>
    /// The offer to remove interstitial adverts is repeated each time the player has seen this many of them.
    /// </summary>
    public const int INTERVALS_SHOW_REMOVE_ADS = 3;

    static readonly PerGame<(int Reward, int Interstitial)> adThresholds = new(static () => (5, 10));
    static readonly PerGame<bool> isInterstitialSeen = new(static () => false);

    /// <summary>How many days the player must have played before they can watch adverts for a prize.</summary>
    public static int THRESHOLD_SHOW_REWARD_ADS => adThresholds.Value.Reward;

    /// <summary>How many days the player must have played before interstitial adverts appear.</summary>
    public static int THRESHOLD_SHOW_INTERSTITIAL_ADS => adThresholds.Value.Interstitial;

    /// <summary>True once an interstitial advert has been shown since the game started.</summary>
    public static bool Interstitial_ads_view
    {
        get => isInterstitialSeen.Value;
        set => isInterstitialSeen.Value = value;
    }

    public static bool ThresholdShowRewardAds() => LevelManager.instance.GetTotalDays() >= THRESHOLD_SHOW_REWARD_ADS;

    /// <summary>
    /// Returns true if the removal of adverts may be offered now. That's only the case right after an interstitial
    /// advert, and only for players who have never bought anything. They get the offer once, and then again every few
    /// adverts.
    /// </summary>
    public static bool Can_Show_RemoveAds(bool view_Interstitial_ad)
    {
        if (
            !view_Interstitial_ad
            || PurchaseDemandManager.instance.history.NumberOfPurchases() > 0
            || Progress < LEVEL_SHOW_REMOVE_ADS
        )
            return false;
        var maller = MallerManager.instance;
        return maller.first_show_remove_ads || maller.current_Interstitial_view % INTERVALS_SHOW_REMOVE_ADS == 0;
    }

    internal static void SetAdThresholds(ChainInt days) =>
        adThresholds.Value = (
            days.GetValue(0, THRESHOLD_SHOW_REWARD_ADS),
            days.GetValue(1, THRESHOLD_SHOW_INTERSTITIAL_ADS)
        );
}
