namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds the calibration of the days, which is repeated each time the player enters the cafe. The file is read again,
/// and then adjusted by the remote configuration and by the player's own results, always in the same order.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>
        /// The remote configuration keys with new targets: either a single key, or one for each set of days.
        /// </summary>
        readonly string[] calibration_ids = row.Calibration;

        /// <summary>The remote configuration key with the new length of each day.</summary>
        readonly string time_id = row.Times;

        /// <summary>
        /// The format version of the remote values. In versions 2 and 3, they're lists. In versions 4 and 5, they're
        /// tables.
        /// </summary>
        readonly int calibration_version = row.TuningVersion;

        int major_version;
        int minor_version;

        /// <summary>The set of days that the player has: see <see cref="LevelStageDTO.GetCalibrationIndex"/>.</summary>
        public int variant_version { get; private set; } = -1;

        string calibration_id => calibration_ids.Length > 0 ? calibration_ids[0] : "";

        public string Clalibration_Id => calibration_id;
        public IReadOnlyList<string> Clalibration_Ids => calibration_ids;
        public string Time_Id => time_id;

        /// <summary>Returns the version of the calibration, which analytics record with each result.</summary>
        public string GetCalibrationVersion() => $"{major_version}.{minor_version}";

        public int GetVariantVersion() => variant_version;

        /// <summary>
        /// Reads and calibrates the days. Returns false if they can't be read. In that case, the old days are kept, but
        /// the player shouldn't enter the cafe.
        /// </summary>
        public bool RefreshLevels()
        {
            var files =
                instance.GetLevelStageDTO(stage_id)
                ?? throw new InvalidOperationException(
                    $"{stage_id} has no file with days, because stages.json doesn't list it."
                );
            var v = files.GetCalibrationIndex();
            if (!TransferData(files.GetStageLevel(v)))
                return false;
            variant_version = v;
            switch (calibration_version)
            {
                case 5:
                    Recalibrate(calibration_ids, v);
                    break;
                case 4:
                    Recalibrate(calibration_id);
                    break;
                default:
                    CalculateCalibrationVersion(calibration_id);
                    RecalibrateCombos(calibration_id);
                    RecalibrateTime(time_id);
                    break;
            }
            RecalibrateFastDays();
            CheckHardLevels();
            RecalibrateByPercent(variant_version);
            return true;
        }

        public void Recalibrate(IReadOnlyList<string> cal_ids, int cal) =>
            Recalibrate(cal_ids[Math.Clamp(cal, 0, cal_ids.Count - 1)]);

        public void Recalibrate(string cal_id)
        {
            var table = LevelCalibrationDTO4.FromJSON(Tracking.instance.GetRemoteValue(cal_id));
            major_version = calibration_version;
            minor_version = table.version;
            foreach (var row in table.calibration)
            {
                if (row.level < 0 || row.level >= level_data.levels.Length)
                    continue;
                level_data.levels[row.level].RefreshTargets4(row.t1, row.t2, row.t3);
                level_data.levels[row.level].RefreshTime2(row.time);
            }
            RTFLevelManager.instance.GetStage(stage_id)?.Recalibrate(table.calibration_rtf);
        }

        /// <summary>
        /// Turns the fast days into normal ones, if this is enabled in the remote configuration. Each gets the targets
        /// and the length of the day before it, usually with higher targets and a little less time.
        /// </summary>
        public void RecalibrateFastDays()
        {
            if (Tracking.instance.GetRemoteValue("test_remove_fast_days") != "1")
                return;
            var parameters = new ChainFloat(Tracking.instance.GetRemoteValue("test_remove_fast_days_paramss"));
            var timeFactor = Math.Clamp(1 - parameters.GetValue(0, 0), .5f, 2);
            var targetFactor = Math.Clamp(parameters.GetValue(1, 0) + 1, .5f, 2);
            for (var d = 1; d < level_data.levels.Length; d++)
            {
                var dayBefore = level_data.levels[d - 1];
                var level = level_data.levels[d];
                if (level.game_mode != GameModeId.Fast)
                    continue;
                level.RefreshTargets2(dayBefore.GetTargets(), targetFactor, stage_id, d);
                level.RefreshTime2(timeFactor * dayBefore.time_finale);
                level.game_mode = GameModeId.Normal;
            }
        }

        public void RecalibrateByPercent(int cal_version)
        {
            if (Tracking.instance.GetRemoteValue("calibration_by_percent_active") == "0")
                return;
            var percent = instance.GetCalibrationPercent(stage_id, cal_version);
            if (percent <= 0)
                return;
            foreach (var level in level_data.levels.Skip(1))
                level.RefreshLevelByPercent(percent);
        }
    }
}
