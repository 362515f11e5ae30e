namespace Kettlorum.Game.Appearance;

/// <summary>What clothes help with: "+2" beside each skill.</summary>
static class ShopSkillsDisplayer
{
    internal static void SkillsOf(this Box row, OutfitLevelDTO item, float size = 24)
    {
        foreach (var (skill, levels) in item.skill_values)
            row.Skill(skill, levels, size);
    }

    /// <summary>All that somebody has on, told beside him, one skill below the other.</summary>
    internal static void SkillsOf(this SceneObject place, IEnumerable<OutfitLevelDTO> worn, float x, float y) =>
        place
            .Box()
            .Column(
                column =>
                {
                    foreach (
                        var skill in worn.SelectMany(static item => item.skill_values)
                            .GroupBy(static value => value.skillId)
                            .OrderBy(static skill => skill.Key)
                    )
                        column.Row(
                            row => row.Skill(skill.Key, skill.Sum(static value => value.skillvalue), 32),
                            spacing: 4,
                            height: 34
                        );
                },
                spacing: 4,
                align: 0
            )
            .Named("skills")
            .At(x, y);

    static void Skill(this Box row, SkillId skill, int levels, float size) =>
        row.Picture(SkillTable.IconOf($"{skill}"), size).Display($"+{levels}", size * .66f);
}
