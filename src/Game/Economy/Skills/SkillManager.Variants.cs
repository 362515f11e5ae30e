namespace Kettlorum.Game.Economy;

/// <summary>What learning costs can be tuned from afar.</summary>
public sealed partial class SkillManager
{
    /// <param name="level">For whoever reads it: the place in the list counts.</param>
    /// <param name="coins">The price.</param>
    /// <param name="gems">The price of not waiting.</param>
    /// <param name="time">In seconds.</param>
    public sealed record VariantElementDTO(int level, int coins, int gems, int time);

    /// <param name="skill_id">Which.</param>
    /// <param name="elements">One for each level after 0.</param>
    public sealed record SkillVariantDTO(string skill_id, List<VariantElementDTO>? elements);

    public sealed record VariantDTO(List<SkillVariantDTO>? skills);

    /// <summary>Null while there is none.</summary>
    public VariantDTO? variant;

    public void OnVariantsUpdate()
    {
        // What cannot be read changes nothing.
        if (Tracking.instance.GetRemoteValue("skill_upgrade_variant2") is { Length: > 0 } text)
            variant = JsonHelper.Read<VariantDTO>(text);
        ApplyVariant();
    }

    /// <summary>Skills with another number of levels keep their own prices.</summary>
    public void ApplyVariant()
    {
        foreach (var (skill_id, elements) in variant?.skills ?? [])
        {
            if (GetItem(skill_id) is not { } skill)
                return;
            if (elements is null || skill.levels.Count != elements.Count + 1)
                continue;
            foreach (var (level, element) in skill.levels.Skip(1).Zip(elements))
                (level.cost_coins, level.cost_gems, level.cost_gems_ori, level.cost_time) = (
                    element.coins,
                    element.gems,
                    element.gems,
                    element.time
                );
        }
    }
}
