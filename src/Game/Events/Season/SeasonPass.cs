using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Events;

/// <summary>
/// The season pass. It has three levels, sold as teapots of growing size, and each includes those before it. For
/// players who already have a level, a higher one costs less, and is a different product in the store.
/// </summary>
static class SeasonPass
{
    internal const int Levels = 3;

    const int NinetyDays = 90 * 86_400;

    /// <summary>The store's ids, by level, and by the level that the player already has.</summary>
    static readonly string[][] pids =
    [
        [PID_VAL22_EV_PASS_BASIC],
        [PID_VAL22_EV_PASS_STANDAR, PID_VAL22_EV_PASS_STANDAR_1NERF],
        [PID_VAL22_EV_PASS_PREMIUM, PID_VAL22_EV_PASS_PREMIUM_1NERF, PID_VAL22_EV_PASS_PREMIUM_2NERF],
    ];

    /// <summary>Returns the store's id for a level.</summary>
    /// <param name="owned">The level that the player already has, or 0.</param>
    internal static string PidOf(int level, int owned) => pids[level - 1][Math.Min(owned, level - 1)];

    static LevelManager.StageDTO? Cafe =>
        LevelManager.instance.GetStage(GlobalEventConfig.LATEST_SEASON_FOR_BP_SEASON_WW);

    /// <summary>True if the third level would open a cafe that the player can't enter yet.</summary>
    internal static bool OpensCafe =>
        LevelManager.instance.GetStage(GlobalEventConfig.LATEST_SEASON_FOR_BP_WARP)?.GetStatus
            is null
                or LevelManager.StageDTO.StageStatus.Closed
                or LevelManager.StageDTO.StageStatus.Building;

    /// <summary>True if the third level would give its cafe a season that the player doesn't have there yet.</summary>
    internal static bool BringsSeason => Cafe?.IsSeasonAdquired != true;

    /// <summary>True if the third level would give its cafe a better warranty than the player has there.</summary>
    internal static bool BringsWarrantyAndWifi =>
        Cafe is not { } cafe || SpotManager.instance.GetItem("Warranty")?.OwnsLast(cafe.stage_id) != true;

    internal static bool IsSoldOut(int level) =>
        level == Levels && !OpensCafe && !BringsSeason && !BringsWarrantyAndWifi;

    /// <summary>
    /// Gives the player a level that was paid for. The second level doubles the tokens from days and missions. The
    /// third also opens a cafe, and gives the season's own cafe its latest season and the best warranty and wifi.
    /// </summary>
    /// <returns>False if no season is on. The purchase then waits for the next one.</returns>
    internal static bool GrantLevel(int level)
    {
        if (GlobalEventManager.instance.GetEvent() is not { IsOver: false } season)
            return false;
        season.OwnPass(Math.Max(level, season.PassLevel));
        if (level > 1)
            season.ApplyMultiplier(NinetyDays);
        if (level == Levels)
            GiveCafes();
        if (!GlobalEventManager.instance.IsShowingWelcomePopup())
            GlobalEventManager.instance.ShowWelcomePopup(popup =>
                popup.Get<PopupGlobalEventWelcome>()?.SetupDeferredGoldenPass(level, static () => { })
            );
        return true;
    }

    static void GiveCafes()
    {
        LevelManager.instance.WarpAcquire(GlobalEventConfig.LATEST_SEASON_FOR_BP_WARP);
        if (Cafe is not { } cafe)
            return;
        cafe.AdquireSeason();
        foreach (var spot in new[] { "Warranty", "Wifi" })
            SpotManager.instance.UpgradeMax(spot, cafe.stage_id);
    }
}
