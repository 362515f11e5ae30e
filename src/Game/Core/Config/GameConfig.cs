namespace Kettlorum.Game;

public static partial class GameConfig
{
    static readonly PerGame<(int Reward, int Interstitial)> adThresholds = new(static () => (5, 10));

    /// <summary>Days played before rewarded adverts are offered.</summary>
    public static int THRESHOLD_SHOW_REWARD_ADS => adThresholds.Value.Reward;

    /// <summary>Days played before adverts come between two screens.</summary>
    public static int THRESHOLD_SHOW_INTERSTITIAL_ADS => adThresholds.Value.Interstitial;

    internal static void SetAdThresholds(ChainInt days) =>
        adThresholds.Value = (days.GetValue(0, THRESHOLD_SHOW_REWARD_ADS), days.GetValue(1, THRESHOLD_SHOW_INTERSTITIAL_ADS));
}
