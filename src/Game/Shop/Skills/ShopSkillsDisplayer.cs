namespace Kettlorum.Game;

/// <summary>What one piece of clothing adds to the cook's skills: "+2" for each that it helps.</summary>
/// <param name="skillDisplays">One row for each skill, out of sight until it is needed.</param>
public sealed class ShopSkillsDisplayer(IReadOnlyList<ShopSkillsDisplayer.SkillDisplay> skillDisplays) : Component
{
    /// <param name="skillId">Which.</param>
    /// <param name="txt">Its figure.</param>
    /// <param name="gameObject">The row.</param>
    public sealed record SkillDisplay(SkillId skillId, Label txt, SceneObject gameObject)
    {
        public void SetText(string text, Color colour) => (txt.Text, txt.Tint) = (text, colour);
    }

    public Color highlightColor = Palette.Butter;

    public SkillDisplay? FindSkillDisplay(SkillId skillId) => skillDisplays.FirstOrDefault(row => row.skillId == skillId);

    public void Display(OutfitLevelDTO? item)
    {
        foreach (var (i, (skill, levels)) in (item?.skill_values ?? []).Index())
        {
            if (FindSkillDisplay(skill) is not { } row) continue;
            row.gameObject.Active = true;
            row.SetText($"+{item!.GetUpgradeSkill(i) + levels}", highlightColor);
        }
    }
}
