namespace Kettlorum.Game.Economy;

/// <summary>
/// Adds the compensation for upgrades of clothes. The gems that the player is owed for them are spent on skills, always
/// on the cheapest next level, once per saved game. At present, clothes can't be upgraded, so nothing is owed.
/// </summary>
public sealed partial class SkillManager
{
    /// <summary>True until the compensation has been calculated for this saved game.</summary>
    readonly Saved<bool> flag_comp_sk = new("_flag_comp_sk", true);

    /// <summary>A skill, and the level to which the compensation raises it.</summary>
    public sealed class CompensationDTO(string id, int level, IReadOnlyList<int> cost_gems)
    {
        public string id { get; } = id;
        public int level { get; internal set; } = level;

        /// <summary>The price of the next level, or 0 after the last one.</summary>
        public int UpgradeCost => cost_gems.ElementAtOrDefault(level + 1);
    }

    /// <summary>Called when all other data has been loaded.</summary>
    void OnLoadDataAfter()
    {
        if (!flag_comp_sk.Value)
            return;
        ComputeCompensateSkills(OutfitManager.instance.AssessUpgrades());
        flag_comp_sk.Value = false;
        SaveManager.instance.Save(saveCloud: true, "compensate-skill");
    }

    /// <param name="budget">
    /// The gems to spend. The last level to be bought may cost more than the gems that are left.
    /// </param>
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

    /// <summary>Raises skills to the planned levels, but never lowers one.</summary>
    public void ApplyCompensateSkills(IEnumerable<CompensationDTO> levels)
    {
        foreach (var planned in levels)
            if (GetItem(planned.id) is { } skill && planned.level >= skill.GetLevel())
                skill.SetLevel(planned.level, saveOnDisk: true);
    }
}
