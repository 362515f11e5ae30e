namespace Kettlorum.Game;

/// <remarks>Nobody asks any more.</remarks>
public static partial class GameConfig
{
    const int supplies_unlim_to_coins = 15;

    /// <summary>What guests play with, the wifi corner and the warranty are never sold for a while only.</summary>
    public static bool Can_Show_Limited_Offer(string id) => !OverrideArcade(id) && !SpotDTO.IsComfort(id);

    /// <summary>Also notes the place that asks, so that the adverts know it.</summary>
    /// <param name="activation_id">The place, and the remote key that allows adverts there.</param>
    public static bool ThresholdShowInterstitialAds(string activation_id)
    {
        AdsModule.temp_interstitial_adZone = activation_id;
        return LevelManager.instance.GetTotalDays() >= THRESHOLD_SHOW_INTERSTITIAL_ADS && IsOn(activation_id);
    }

    public static int SUPPLIESULIM_TO_COINS(float supplies_time) => (int)(supplies_time * supplies_unlim_to_coins);
}
