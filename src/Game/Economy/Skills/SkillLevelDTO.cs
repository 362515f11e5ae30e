namespace Kettlorum.Game.Economy;

public sealed class SkillLevelDTO : GlobalItemUpgradeLevelDTO<SkillId>
{
    public int skill_value;
    public float cost_coins;

    /// <summary>The full price in gems.</summary>
    public float cost_gems_ori;

    /// <summary>The current price in gems, which falls while the cook is learning this level.</summary>
    public float cost_gems;

    /// <summary>How many seconds it takes to learn this level, if learning takes time.</summary>
    public int cost_time;

    public string desc_identifier = "";
    public string Desc => desc_identifier;
    public string Title { get; set; } = "";
}
