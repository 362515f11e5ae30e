namespace Kettlorum.Game.Economy;

/// <summary>
/// Gems that are owed to the player are turned into skills, once for each saved game: always the cheapest next level. Nothing in the game owes
/// any at present.
/// </summary>
public sealed partial class SkillManager
{
    /// <summary>What may be owed has not been reckoned in this save yet.</summary>
    readonly Saved<bool> flag_comp_sk = new("_flag_comp_sk", true);

    /// <summary>A skill, and the level that it would get to.</summary>
    public sealed class CompensationDTO(string id, int level, IReadOnlyList<int> cost_gems)
    {
        public string id { get; } = id;
        public int level { get; internal set; } = level;

        /// <summary>What the next level costs; 0 after the last.</summary>
        public int UpgradeCost => cost_gems.ElementAtOrDefault(level + 1);
    }

    /// <summary>After everybody has read his saves.</summary>
    void OnLoadDataAfter()
    {
        if (!flag_comp_sk.Value)
            return;
        ComputeCompensateSkills(OutfitManager.instance.AssessUpgrades());
        flag_comp_sk.Value = false;
        SaveManager.instance.Save(saveCloud: true, "compensate-skill");
    }

    /// <param name="budget">In gems. The last level may cost more than is left.</param>
    public void ComputeCompensateSkills(int budget)
    {
        var plan = items.ConvertAll(static skill => new CompensationDTO(
            skill.Id,
            skill.GetLevel(),
            [.. skill.levels.Select(static level => (int)level.cost_gems_ori)]
        ));
        while (
            budget > 0
            && plan.Where(static skill => skill.UpgradeCost >= 1).MinBy(static skill => skill.UpgradeCost)
                is { } cheapest
        )
        {
            budget -= cheapest.UpgradeCost;
            cheapest.level++;
        }
        ApplyCompensateSkills(plan);
    }

    /// <summary>No skill is ever unlearned.</summary>
    public void ApplyCompensateSkills(IEnumerable<CompensationDTO> levels)
    {
        foreach (var planned in levels)
            if (GetItem(planned.id) is { } skill && planned.level >= skill.GetLevel())
                skill.SetLevel(planned.level, saveOnDisk: true);
    }
}
