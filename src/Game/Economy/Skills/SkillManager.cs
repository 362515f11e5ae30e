namespace Kettlorum.Game.Economy;

/// <summary>Everything that the cook can learn, and what effect it has on a day.</summary>
public sealed partial class SkillManager : GlobalItemUpgradeManager<SkillId, SkillLevelDTO, SkillDTO>
{
    public static new SkillManager instance =>
        (SkillManager)ItemUpgradeManager<SkillId, SkillLevelDTO, SkillDTO>.instance;

    /// <summary>The result of <see cref="GetUpgradesProgress"/> when the game was loaded.</summary>
    float init_progretionSkills;

    readonly Saved<bool> timedUpgrades = new("last_tu_skills", false);

    /// <summary>True if learning takes time.</summary>
    public bool timed_upgrades => timedUpgrades.Value;

    /// <summary>Raised once a second, after all skills have been updated.</summary>
    public event Action? onTick;

    protected override void Started()
    {
        base.Started();
        SaveManager.instance.RegisterOnLoadData(OnLoadDataAfter, priority: 3);
    }

    public override void OnLoadData()
    {
        base.OnLoadData();
        if (SaveManager.FIRST_LOAD)
        {
            Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
            RealTimer.instance.onTick += OnRealTick;
        }
        OnRemoteUpdate();
        init_progretionSkills = GetUpgradesProgress(StageId.None);
    }

    protected override void InstanceDestroyed()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
    }

    public void OnRemoteUpdate()
    {
        offer_boost_skills_cap = NumberUtils.TryParse(
            Tracking.instance.GetRemoteValue("offer_boost_skills_cap"),
            offer_boost_skills_cap
        );
        CheckTimedUpgradesChange(Tracking.instance.GetRemoteValue("timed_skill_upgrade") == "1");
        OnVariantsUpdate();
    }

    public void OnRealTick()
    {
        items.ForEach(static skill => skill.OnTick());
        onTick.Raise();
    }

    public void CheckTimedUpgradesChange(bool remote_timed_upgrades)
    {
        if (timed_upgrades == remote_timed_upgrades)
            return;
        items.ForEach(skill => skill.ChangeUpgradeSystem(remote_timed_upgrades));
        timedUpgrades.Value = remote_timed_upgrades;
        SaveManager.instance.Save(saveCloud: false, "timed-skills");
    }

    /// <summary>Returns the sum of the levels of all skills, without boosts.</summary>
    public int GetSkillPoints() => items.Sum(static skill => skill.GetLevel());

    int AllSkillPoints => items.Sum(static skill => skill.levels.Count - 1);

    public bool IsSkillsMaxed() => GetSkillPoints() >= AllSkillPoints;

    public override float GetUpgradesProgress(StageId stage_id) =>
        AllSkillPoints == 0 ? 0 : (float)GetSkillPoints() / AllSkillPoints;

    /// <summary>Returns true if a skill has been improved since the game was loaded.</summary>
    public bool ChangedSkillsProgress() => GetUpgradesProgress(StageId.None) != init_progretionSkills;

    public bool PrepareUpgrade(string item_id) => GetItem(item_id)?.PrepareUpgrade() ?? false;

    public bool SpeedUpUpgrade(string item_id) => GetItem(item_id)?.SpeedUpUpgrade() ?? false;

    public void RecalculateCostGems() => items.ForEach(static skill => skill.RecalculateCostGems());
}
