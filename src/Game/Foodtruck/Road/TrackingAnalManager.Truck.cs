namespace Kettlorum.Game.Accounts;

/// <remarks>Reports days on the truck.</remarks>
public sealed partial class TrackingAnalManager
{
    public void RegisterPostLevelStartFoodtruck(int level) =>
        ReportDayStart(
            new Parameters()
                .AddString("stage_id", $"{StageId.FTR}")
                .AddString("level", $"{level}")
                .AddString("game_mode", Mode(is_rtf: false))
        );

    public void RegisterPostScoreFoodtruck(int score, int level, int stars) =>
        ReportDayResult(
            "foodtruck_level_complete",
            DayStatistics()
                .AddString("foodtruck_level_result", $"{Math.Sign(stars)}")
                .AddString("foodtruck_level_variant", $"{LevelManagerFoodtruck.instance.GetVariantVersion()}")
                .AddString("foodtruck_level_progress", $"{level}")
                .AddString("foodtruck_level_resetnum", $"{FoodtruckProgressController.instance.getCurrentPlays}")
                .AddInt("score", score)
        );
}
