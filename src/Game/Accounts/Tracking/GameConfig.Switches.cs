namespace Kettlorum.Game.Core;

/// <summary>What can be switched and tuned from afar.</summary>
public static partial class GameConfig
{
    static string Remote(string key) => Tracking.instance.GetRemoteValue(key);

    internal static bool IsOn(string key) => Remote(key) == "1";

    public static bool ThresholdActivePurchaseSupplies() => IsOn("iap_supplies_pack_active");

    public static bool CanDuplicateBoosterBuy() => IsOn("test_duplicate_buy_boosters");

    public static bool CanAddMoreTime() => IsOn("reward_more_time");

    // One value for two tries: "1" leaves out the comic and the first map, "2" the comic alone.
    public static bool CanSkipFirstStageMap() => Remote("test_skip_comic_and_map") == "1";

    public static bool CanSkipComic() => Remote("test_skip_comic_and_map") == "2";
}
