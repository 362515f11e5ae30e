namespace Kettlorum.Game.Core;

public static partial class GameConfig
{
    /// <summary>From this day on the player is offered to be rid of adverts.</summary>
    public const int LEVEL_SHOW_REMOVE_ADS = 12;

    /// <summary>The offer comes with every third of them.</summary>
    public const int INTERVALS_SHOW_REMOVE_ADS = 3;

    static readonly PerGame<(int Reward, int Interstitial)> adThresholds = new(static () => (5, 10));
    static readonly PerGame<bool> isInterstitialSeen = new(static () => false);

    /// <summary>Days played before rewarded adverts are offered.</summary>
    public static int THRESHOLD_SHOW_REWARD_ADS => adThresholds.Value.Reward;

    /// <summary>Days played before adverts come between two screens.</summary>
    public static int THRESHOLD_SHOW_INTERSTITIAL_ADS => adThresholds.Value.Interstitial;

    /// <summary>An advert between two screens has begun since the start.</summary>
    public static bool Interstitial_ads_view
    {
        get => isInterstitialSeen.Value;
        set => isInterstitialSeen.Value = value;
    }

    public static bool ThresholdShowRewardAds() => LevelManager.instance.GetTotalDays() >= THRESHOLD_SHOW_REWARD_ADS;

    /// <summary>To be rid of adverts is offered to those who have seen some and bought nothing: at first, and then now and again.</summary>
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
