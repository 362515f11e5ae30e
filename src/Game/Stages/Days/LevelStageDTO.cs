namespace Kettlorum.Game.Stages;

public sealed partial class LevelManager
{
    /// <summary>The files with the days of one cafe.</summary>
    /// <param name="stage_level">The days for all players. Not used if there are several sets of days.</param>
    /// <param name="stage_levels">
    /// Three sets of days: for players with few stars, with more, and with many. Empty if the days are the same for all
    /// players.
    /// </param>
    public sealed record LevelStageDTO(StageId Stage, TextAsset stage_level, IReadOnlyList<TextAsset> stage_levels)
    {
        /// <summary>Returns the file for a result of <see cref="GetCalibrationIndex"/>.</summary>
        public TextAsset GetStageLevel(int calibration_index) =>
            calibration_index < 0 ? stage_level : stage_levels[calibration_index];

        /// <summary>
        /// Returns the index in <see cref="stage_levels"/> of the days that the player gets, which depend on how many
        /// stars they have. Returns -1 if the days are the same for all players.
        /// </summary>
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
