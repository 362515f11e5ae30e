namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds the older formats for calibration, which some cafes still use: plain lists with a number for each day. In
/// format 3, there's a list for each set of days, and the lists are separated by vertical bars.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>The index of the version number in a list. It comes after the values for the days.</summary>
        const int VersionIndex = 40;

        /// <summary>The index of the version number in a list of format 1.</summary>
        const int OldestVersionIndex = 3;

        public void CalculateCalibrationVersion(string cal_id)
        {
            if (calibration_version == 4)
                return;
            major_version = calibration_version;
            minor_version = 0;
            var text = Tracking.instance.GetRemoteValue(cal_id);
            if (calibration_version == 3)
            {
                var variant = instance.GetLevelStageDTO(stage_id)?.GetCalibrationIndex() ?? -1;
                if (PartOf(text, variant) is not { } part)
                {
                    MyLogger.LogWarning($"Ignorando la calibration_version en la posicion {variant} de {cal_id}");
                    return;
                }
                variant_version = variant;
                text = part;
            }
            minor_version = (int)
                new ChainFloat(text).GetValue(calibration_version == 1 ? OldestVersionIndex : VersionIndex, 0);
        }

        public void RecalibrateCombos(string cal_id) => ApplyList(cal_id, "combos", ApplyCalibrationCombo2);

        public void RecalibrateTime(string time_id) => ApplyList(time_id, "times", ApplyCalibrationTime2);

        void ApplyList(string id, string kind, Action<string> apply)
        {
            if (id.Length == 0 || calibration_version is not (2 or 3))
                return;
            var text = Tracking.instance.GetRemoteValue(id);
            if (calibration_version == 2)
                apply(text);
            else if (PartOf(text, variant_version) is { } part)
                apply(part);
            else
                MyLogger.LogWarning($"Ignorando la calibracion de {kind} en la posicion {variant_version} de {id}");
        }

        static string? PartOf(string text, int variant) =>
            text.Length == 0 ? null : text.Split('|').ElementAtOrDefault(variant);

        /// <summary>Sets the third target of each day. The other two are fractions of it.</summary>
        public void ApplyCalibrationCombo2(string text)
        {
            var ratios = new ChainFloat(Tracking.instance.GetRemoteValue("calibration_ratio"));
            var r1 = ratios.GetValue(0, .8f);
            var r2 = ratios.GetValue(1, .9f);
            var r3 = ratios.GetValue(2, 1);
            EachDay(text, "tt", (level, tt) => level.RefreshTargets2(tt, r1, r2, r3));
        }

        public void ApplyCalibrationTime2(string text) =>
            EachDay(text, "t", static (level, t) => level.RefreshTime2(t));

        void EachDay(string text, string name, Action<LevelData.LevelDTO, float> apply)
        {
            var list = new ChainFloat(text);
            for (var d = 1; d < level_data.levels.Length; d++)
            {
                var value = list.GetValue(d - 1, 0);
                if (value == 0)
                    MyLogger.LogWarning($"s:{stage_id} l:{d} | {name}:{value}");
                apply(level_data.levels[d], value);
            }
        }
    }
}
