using System.Text.Json;

namespace Kettlorum.Game.Stages;

public sealed partial class LevelManager
{
    /// <summary>
    /// Adjusts the targets of all cafes with a single value from the remote configuration. It contains fractions for
    /// each cafe, and the first target of a day becomes such a fraction of the third.
    /// </summary>
    public sealed class StageCalibracion
    {
        const string Key = "global_calibration_levels_targets";

        readonly Dictionary<StageId, StageCalibracionDTO> stages_dict = [];

        StageCalibracionDTO[] stages = [];

        /// <summary>
        /// Reads the fractions from the remote configuration. If that fails, reports an error and keeps the old ones.
        /// </summary>
        public void OnRemoteUpdate()
        {
            var text = Tracking.instance.GetRemoteValue(Key);
            if (text.Length == 0)
                return;
            if (JsonHelper.getJsonArray<StageCalibracionDTO>(text) is not { } read)
            {
                Tracking.LogError(new JsonException($"{Key} isn't valid JSON, so the previous values stay in use."));
                return;
            }
            stages = [.. read.OfType<StageCalibracionDTO>()];
            Init();
        }

        public void Init()
        {
            stages_dict.Clear();
            foreach (var row in stages)
                if (Enum.TryParse<StageId>(row.stage_id, out var stage))
                    stages_dict.TryAdd(stage, row);
        }

        /// <summary>Returns the fraction for one of a cafe's sets of days, or 0 if the cafe isn't listed.</summary>
        public float GetPercentCalibration(StageId stage_id, int index) =>
            stages_dict.GetValueOrDefault(stage_id)?.GetPercent(index) ?? 0;
    }

    /// <param name="stage_id">Name of the cafe.</param>
    /// <param name="percent">One fraction for each of the cafe's sets of days.</param>
    public sealed record StageCalibracionDTO(string stage_id, float[] percent)
    {
        public float GetPercent(int index) =>
            percent is { Length: > 0 } ? percent[Math.Clamp(index, 0, percent.Length - 1)] : 0;
    }
}
