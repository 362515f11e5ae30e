namespace Kettlorum.Game;

/// <summary>The fame road: further days of a cafe under rules of their own. So far no cafe has one.</summary>
public sealed class RTFLevelManager : OnePerGame<RTFLevelManager>
{
    /// <summary>Of the cafes that have one.</summary>
    public readonly Dictionary<StageId, RTFStageDTO> stage_roads = [];

    /// <summary>Of <see cref="StageId.None"/>, the cafe the player is in. Null where there is no fame road.</summary>
    public RTFStageDTO? GetStage(StageId stage_id) => stage_roads.GetValueOrDefault(stage_id == StageId.None ? LevelManager.instance.stage : stage_id);

    public sealed class RTFStageDTO
    {
        /// <summary>Of -1, the current day. Null before the road begins.</summary>
        public RTFLevelData.RTFLevelDTO? GetLevel(int level) => null;

        public LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig() => new(0, 0, [1, 0], 1, [1], [1]);

        /// <summary>How many days the road has.</summary>
        public int CountLevels => 0;

        public int GetCurrentStars() => 0;
        public int GetTotalStars() => 0;

        /// <summary>New targets from afar.</summary>
        public void Recalibrate(IReadOnlyList<LevelCalibrationDTO4_CalibrationRTF> rows) { }
    }
}

public static class RTFLevelData
{
    /// <summary>One day under rules.</summary>
    public sealed class RTFLevelDTO
    {
        /// <summary>How long it lasts, in seconds.</summary>
        public int time;

        /// <summary>The money that it asks for.</summary>
        public int t_coins;

        public IReadOnlyList<string> GetRules() => [];
        public bool ComputeVictory(GameLogicPlayer seat) => false;

        /// <summary>The chain that the day asks for.</summary>
        public int t_combo => 0;
    }
}
