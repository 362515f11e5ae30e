namespace Kettlorum.Game.Shop;

/// <summary>
/// Shows all skills of the cook at a glance: their current levels, or what a piece of clothing would add to them.
/// </summary>
/// <param name="skillDisplays">One row for each skill.</param>
public sealed class ShopSkillsAcumDisplayer(IReadOnlyList<ShopSkillsAcumDisplayer.SkillDisplay> skillDisplays)
    : Component
{
    /// <param name="txt">The label with the level.</param>
    /// <param name="gameObject">The row that contains the label.</param>
    public sealed record SkillDisplay(SkillId skillId, Label txt, SceneObject gameObject);

    /// <summary>The colour of skills that are improved by clothes.</summary>
    public string highlightColor = "yellow";

    /// <summary>Contains all rows, and is invisible until they have been filled.</summary>
    Group cg = new();

    protected override void Created()
    {
        cg = Get<Group>() ?? Object.Add<Group>();
        cg.Opacity = 0;
    }

    static StageId Cafe => LevelManager.instance.Stage is var cafe && cafe == StageId.None ? StageId.Usa : cafe;

    public SkillDisplay? FindSkillDisplay(SkillId skillId) =>
        skillDisplays.FirstOrDefault(row => row.skillId == skillId);

    /// <param name="forPreview">If true, clothes that are only tried on count, too.</param>
    public void Display(bool forPreview)
    {
        var clothes = OutfitManager.instance.GetSkillValues(forPreview);
        foreach (var skill in SkillManager.instance.GetItems(ShopManager.Skills, Cafe))
        {
            var bonus = clothes.GetValueOrDefault(skill.id);
            Show(skill.id, $"{skill.GetLevelBoostedPlusFashion(Cafe) + bonus}", isSeen: true, isHighlighted: bonus > 0);
        }
        cg.Opacity = 1;
    }

    /// <param name="s_name">The name of the piece of clothing.</param>
    /// <param name="hide">If true, hides the skills that the piece doesn't improve.</param>
    /// <param name="preffix">Added in front of each number.</param>
    /// <param name="use_highlightColor">If true, highlights the skills that the piece improves.</param>
    public void DisplayOutfitSkill(string s_name, bool hide, string preffix, bool use_highlightColor)
    {
        var piece = OutfitManager.instance.GetItemSelection(s_name);
        foreach (var skill in SkillManager.instance.GetItems(ShopManager.Skills, Cafe))
        {
            var value = piece?.FindSkillValue(skill.id, out _)?.skillvalue ?? 0;
            Show(
                skill.id,
                $"{preffix}{value}",
                isSeen: value > 0 || !hide,
                isHighlighted: value > 0 && use_highlightColor
            );
        }
        cg.Opacity = 1;
    }

    void Show(SkillId id, string text, bool isSeen, bool isHighlighted)
    {
        if (FindSkillDisplay(id) is not { } row)
            return;
        row.gameObject.Active = isSeen;
        row.txt.Text = isHighlighted ? $"<color={highlightColor}>{text}</color>" : text;
    }
}
