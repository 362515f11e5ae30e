namespace Kettlorum.Game.Stages;

public sealed partial class LevelManager
{
    /// <summary>The files with the days of one cafe.</summary>
    /// <param name="Stage">Which cafe.</param>
    /// <param name="stage_level">The days for everybody, unless there are several sets.</param>
    /// <param name="stage_levels">Sets for players with few stars, more and many; empty where there is only one.</param>
    public sealed record LevelStageDTO(StageId Stage, TextAsset stage_level, IReadOnlyList<TextAsset> stage_levels)
    {
        /// <summary>The file of days for players of some strength; -1 for the one for everybody.</summary>
        public TextAsset GetStageLevel(int calibration_index) =>
            calibration_index < 0 ? stage_level : stage_levels[calibration_index];

        /// <summary>The set for this player; -1 where there is only one.</summary>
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
