namespace Kettlorum.Game;

public static partial class GameConfig
{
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

    /// <summary>Also notes the place that asks, so that the adverts know it.</summary>
    /// <param name="activation_id">The place, and the remote key that allows adverts there.</param>
    public static bool ThresholdShowInterstitialAds(string activation_id)
    {
        AdsModule.temp_interstitial_adZone = activation_id;
        return LevelManager.instance.GetTotalDays() >= THRESHOLD_SHOW_INTERSTITIAL_ADS && IsOn(activation_id);
    }

    /// <summary>To be rid of adverts is offered to those who have seen some and bought nothing: at first, and then now and again.</summary>
    public static bool Can_Show_RemoveAds(bool view_Interstitial_ad)
    {
        if (!view_Interstitial_ad || PurchaseDemandManager.instance.history.NumberOfPurchases() > 0 || Progress < LEVEL_SHOW_REMOVE_ADS) return false;
        var maller = MallerManager.instance;
        return maller.first_show_remove_ads || maller.current_Interstitial_view % INTERVALS_SHOW_REMOVE_ADS == 0;
    }

    internal static void SetAdThresholds(ChainInt days) =>
        adThresholds.Value = (days.GetValue(0, THRESHOLD_SHOW_REWARD_ADS), days.GetValue(1, THRESHOLD_SHOW_INTERSTITIAL_ADS));
}
