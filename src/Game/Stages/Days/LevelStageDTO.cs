namespace Kettlorum.Game.Stages;

public sealed partial class LevelManager
{
    /// <summary>The files with the days of one cafe.</summary>
    /// <param name="stage_level">The days for all players. Only used if there's a single set of days.</param>
    /// <param name="stage_levels">
    /// Sets of days for players with few stars, with more, and with many. Empty if there is only one set.
    /// </param>
    public sealed record LevelStageDTO(StageId Stage, TextAsset stage_level, IReadOnlyList<TextAsset> stage_levels)
    {
        /// <summary>Returns the file with a set of days, or with the days for all players if the index is -1.</summary>
        public TextAsset GetStageLevel(int calibration_index) =>
            calibration_index < 0 ? stage_level : stage_levels[calibration_index];

        /// <summary>Returns the index of the set of days for this player, or -1 if there is only one.</summary>
        public int GetCalibrationIndex()
        {
            if (stage_levels.Count == 0)
                return -1;
            var milestones = new ChainInt(Tracking.instance.GetRemoteValue("calibration_milestones"));
            var stars = instance.GetCurrentStars(include_rtf: false, include_beauty: true);
            var index =
                stars >= milestones.GetValue(0, 1560) ? 2
                : stars >= milestones.GetValue(1, 840) ? 1
                : 0;
            return Math.Min(index, stage_levels.Count - 1);
        }
    }
}
