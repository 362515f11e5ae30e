namespace Kettlorum.Game;

/// <summary>The fame road: further days of a cafe under rules of their own. So far no cafe has one.</summary>
public sealed class RTFLevelManager : OnePerGame<RTFLevelManager>
{
    /// <summary>A rule that a day can have.</summary>
    /// <param name="id">What days call it.</param>
    /// <param name="loc">The text that explains it.</param>
    public sealed record RTFRuleDTO(string id, string loc);

    /// <summary>Of the cafes that have one.</summary>
    public readonly Dictionary<StageId, RTFStageDTO> stage_roads = [];

    /// <summary>All rules, those of the truck's days too.</summary>
    public IReadOnlyList<RTFRuleDTO> rules { get; } = Content.Read<RTFRuleDTO[]>("rules.json");

    /// <summary>Those that the player has met. "Visto" is Spanish for seen.</summary>
    readonly Saved<List<string>> visto_rules = new("rtf_visto_rules", []);

    public RTFRuleDTO? GetRule(string id) => rules.FirstOrDefault(rule => rule.id == id);

    public bool RuleIsVisto(string id) => visto_rules.Value.Contains(id);

    public void RuleSetVisto(string id)
    {
        if (!RuleIsVisto(id)) visto_rules.Change(seen => seen.Add(id));
    }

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
