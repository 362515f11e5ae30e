namespace Kettlorum.Game.Core;

/// <summary>Adds feature flags, which are set by remote configuration.</summary>
public static partial class GameConfig
{
    static string Remote(string key) => Tracking.instance.GetRemoteValue(key);

    internal static bool IsOn(string key) => Remote(key) == "1";

    public static bool ThresholdActivePurchaseSupplies() => IsOn("iap_supplies_pack_active");

    public static bool CanDuplicateBoosterBuy() => IsOn("test_duplicate_buy_boosters");

    public static bool CanAddMoreTime() => IsOn("reward_more_time");

    // One value controls two experiments. With "1", the first day follows directly after the opening comic, without a
    // visit to the map. With "2", the comic is skipped as well.
    public static bool CanSkipFirstStageMap() => Remote("test_skip_comic_and_map") == "1";

    public static bool CanSkipComic() => Remote("test_skip_comic_and_map") == "2";
}
