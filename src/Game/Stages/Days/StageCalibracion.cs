using System.Text.Json;

namespace Kettlorum.Game.Stages;

public sealed partial class LevelManager
{
    /// <summary>One switch for all cafes at once: the first star at a share of the third.</summary>
    public sealed class StageCalibracion
    {
        const string Key = "global_calibration_levels_targets";

        readonly Dictionary<StageId, StageCalibracionDTO> stages_dict = [];

        StageCalibracionDTO[] stages = [];

        /// <summary>What cannot be read is reported, and the old shares stay.</summary>
        public void OnRemoteUpdate()
        {
            var text = Tracking.instance.GetRemoteValue(Key);
            if (text.Length == 0)
                return;
            if (JsonHelper.getJsonArray<StageCalibracionDTO>(text) is not { } read)
            {
                Tracking.LogError(new JsonException($"{Key} cannot be read."));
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

        /// <summary>Of a cafe with several sets of days, each has its own. 0 for a cafe that is not listed.</summary>
        public float GetPercentCalibration(StageId stage_id, int index) =>
            stages_dict.GetValueOrDefault(stage_id)?.GetPercent(index) ?? 0;
    }

    /// <param name="stage_id">The name of the cafe.</param>
    /// <param name="percent">One share for each set of its days.</param>
    public sealed record StageCalibracionDTO(string stage_id, float[] percent)
    {
        public float GetPercent(int index) =>
            percent is { Length: > 0 } ? percent[Math.Clamp(index, 0, percent.Length - 1)] : 0;
    }
}
