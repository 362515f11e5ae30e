namespace Kettlorum.Game.Economy;

/// <summary>A skill of the cook. Improving it takes effect in all cafes.</summary>
public sealed partial class SkillDTO : GlobalItemUpgradeDTO<SkillId, SkillLevelDTO>
{
    public string name_identifier = "";

    /// <summary>Additional levels that the player has won, for the next day only.</summary>
    Saved<int> temp_boost;

    public SkillDTO(SkillId id)
    {
        this.id = id;
        temp_boost = new(TempBoostSaveId(), 0);
        level_in_progress = new(LevelInProgressSaveId(), 0);
        last_upgrade_time = new(LastUpgradeTimeSaveId());
    }

    public string Title => name_identifier;

    public string TempBoostSaveId() => $"_{Id}_tmp_boost";

    public string LevelInProgressSaveId() => $"_{Id}_pro";

    public string LastUpgradeTimeSaveId() => $"_{Id}_lut";

    public override SkillDTO Clone()
    {
        var copy = (SkillDTO)base.Clone();
        copy.temp_boost = new("", 0);
        return copy;
    }

    public void AddTempBoost(int n) => temp_boost.Value += n;

    public void BustTempBoost() => temp_boost.Value = 0;

    /// <summary>
    /// Returns the level including all boosts. While all skills are boosted, this skill's own boost doesn't count. The
    /// VIP pass adds levels even beyond the last one.
    /// </summary>
    public int GetLevelBoosted(StageId stage_id, bool include_vipPass)
    {
        var last = levels.Count - 1;
        var boost = SkillManager.instance.IsBoostSkillsActive()
            ? SkillManager.instance.BoostedLevels ?? last
            : temp_boost.Value;
        return Math.Clamp(GetLevel(stage_id) + boost, 0, last)
            + (include_vipPass ? GameConfigVipPass.GetAditionLevelSkills() : 0);
    }

    public int GetLevelBoostedPlusFashion(StageId stage_id) => GetLevelBoosted(stage_id, include_vipPass: true);

    /// <param name="stage_id">Makes no difference, because skills are the same in all cafes.</param>
    /// <param name="fashion_bonus">
    /// Always 0. What the cook's clothes add is only known when the day is prepared.
    /// </param>
    public int GetLevelBoostedPlusFashion(StageId stage_id, out int fashion_bonus)
    {
        fashion_bonus = 0;
        return GetLevelBoostedPlusFashion(stage_id);
    }

    /// <summary>
    /// Returns true if the skill is at its highest level, including boosts. The VIP pass isn't taken into account,
    /// because its levels are added on top.
    /// </summary>
    public bool IsBoostedMaxed(StageId stage_id) =>
        GetLevelBoosted(stage_id, include_vipPass: false) + 1 == levels.Count;
}
