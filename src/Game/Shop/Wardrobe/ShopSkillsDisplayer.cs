namespace Kettlorum.Game;

/// <summary>What a piece of clothing helps with: "+2" beside each skill.</summary>
static class ShopSkillsDisplayer
{
    internal static void SkillsOf(this Box row, OutfitLevelDTO item, float size = 24)
    {
        foreach (var (skill, levels) in item.skill_values) row.Picture(SkillTable.IconOf($"{skill}"), size).Display($"+{levels}", size * .66f);
    }
}
