namespace Kettlorum.Game.Economy;

/// <summary>The effects of skills in a day. Each level of a skill has buffs of its own.</summary>
public sealed partial class SkillManager
{
    /// <summary>
    /// The highest level that has a buff. It is above the last level that can be learned, because a VIP pass and
    /// clothes can add more levels.
    /// </summary>
    const int HighestBuff = 22;

    static readonly Dictionary<SkillId, string[]> BuffNames = new()
    {
        [SkillId.MoveSpeed] = ["MoveSpeedUp"],
        [SkillId.CookSpeed] = ["CookSpeedUp"],
        [SkillId.Charisma] = ["PatienceUp", "PrePatienceUp"],
        [SkillId.Negotiation] = ["ProductPriceUp"],
    };

    public readonly Dictionary<(SkillId Skill, int Level), List<BuffId>> buffs = [];

    protected override void InstanceCreated()
    {
        base.InstanceCreated();
        foreach (var (skill, names) in BuffNames)
            for (var level = 1; level <= HighestBuff; level++)
                buffs.Add((skill, level), [.. names.Select(name => Enum.Parse<BuffId>($"{name}{level}"))]);
    }

    /// <summary>Returns the first buff for a level of a skill, which is the one that the shop describes.</summary>
    public BuffId GetBuffs(SkillId skill_id, int level) =>
        buffs.TryGetValue((skill_id, level), out var found) ? found[0] : BuffId.None;

    /// <summary>
    /// Gives a player the buffs for all skills of the cook, including the levels that the cook's clothes add.
    /// </summary>
    public void SetBuffs(StageId stage_id, OmniPlayer player)
    {
        var clothes = player.GetOutfitSkillValues();
        foreach (var skill in items)
        {
            var level = Math.Clamp(
                player.GetSkillLevel(stage_id, skill) + clothes.GetValueOrDefault(skill.id),
                0,
                HighestBuff
            );
            if (buffs.TryGetValue((skill.id, level), out var found))
                found.ForEach(buff => GlobalBuffManager.instance.Add(buff, player));
            else if (level > 0)
                Tracking.Log($"Buff not found: {skill.id}-{level}");
        }
    }
}
