namespace Kettlorum.Game.Appearance;

/// <summary>Shows by how many levels clothes improve a skill, as "+2" next to the skill's icon.</summary>
static class ShopSkillsDisplayer
{
    internal static void SkillsOf(this Box row, OutfitLevelDTO item, float size = 24)
    {
        foreach (var (skill, levels) in item.skill_values)
            row.Skill(skill, levels, size);
    }

    /// <summary>Lists the improvements from all clothes that a cook wears, one skill per line.</summary>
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
