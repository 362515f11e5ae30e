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

    internal static void SetAdThresholds(ChainInt days) =>
        adThresholds.Value = (days.GetValue(0, THRESHOLD_SHOW_REWARD_ADS), days.GetValue(1, THRESHOLD_SHOW_INTERSTITIAL_ADS));
}
