using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Events;

/// <summary>
/// The season's pass comes in three pots of growing size, and each holds all of the smaller ones. Whoever has one buys a bigger one for less, under
/// another name.
/// </summary>
static class SeasonPass
{
    internal const int Levels = 3;

    const int NinetyDays = 90 * 86_400;

    /// <summary>The products, by the pot, and by the level that the player has.</summary>
    static readonly string[][] pids =
    [
        [PID_VAL22_EV_PASS_BASIC],
        [PID_VAL22_EV_PASS_STANDAR, PID_VAL22_EV_PASS_STANDAR_1NERF],
        [PID_VAL22_EV_PASS_PREMIUM, PID_VAL22_EV_PASS_PREMIUM_1NERF, PID_VAL22_EV_PASS_PREMIUM_2NERF],
    ];

    /// <summary>What a pot is called in the store for somebody who has a pass already, or none.</summary>
    internal static string PidOf(int level, int owned) => pids[level - 1][Math.Min(owned, level - 1)];

    static LevelManager.StageDTO? Cafe =>
        LevelManager.instance.GetStage(GlobalEventConfig.LATEST_SEASON_FOR_BP_SEASON_WW);

    /// <summary>What only the biggest has, as far as the player does not have it: a cafe that opens at once, and for the season's own a new season, and the best for its guests.</summary>
    internal static bool OpensCafe =>
        LevelManager.instance.GetStage(GlobalEventConfig.LATEST_SEASON_FOR_BP_WARP)?.GetStatus
            is null
                or LevelManager.StageDTO.StageStatus.Closed
                or LevelManager.StageDTO.StageStatus.Building;

    /// <inheritdoc cref="OpensCafe"/>
    internal static bool BringsSeason => Cafe?.IsSeasonAdquired != true;

    /// <inheritdoc cref="OpensCafe"/>
    internal static bool BringsComfort =>
        Cafe is not { } cafe || SpotManager.instance.GetItem("Warranty")?.OwnsLast(cafe.stage_id) != true;

    internal static bool IsSoldOut(int level) => level == Levels && !OpensCafe && !BringsSeason && !BringsComfort;

    /// <summary>It is paid. The second pot doubles what days and missions pay; the third opens a cafe, and gives the season's own the best there is for its guests.</summary>
    /// <returns>False without a season, or when it has just ended: then the payment waits for the next.</returns>
    internal static bool Give(int level)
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
        foreach (var comfort in new[] { "Warranty", "Wifi" })
            SpotManager.instance.UpgradeMax(comfort, cafe.stage_id);
    }
}
