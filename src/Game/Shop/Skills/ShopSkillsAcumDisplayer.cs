namespace Kettlorum.Game.Shop;

/// <summary>All skills of the cook at a glance: what he can do today, or what one piece of clothing would add.</summary>
/// <param name="skillDisplays">One row for each skill.</param>
public sealed class ShopSkillsAcumDisplayer(IReadOnlyList<ShopSkillsAcumDisplayer.SkillDisplay> skillDisplays)
    : Component
{
    /// <param name="skillId">Which.</param>
    /// <param name="txt">Its figure.</param>
    /// <param name="gameObject">The row.</param>
    public sealed record SkillDisplay(SkillId skillId, Label txt, SceneObject gameObject);

    /// <summary>What clothes have a part in.</summary>
    public string highlightColor = "yellow";

    /// <summary>Empty rows say nothing, so they are not seen.</summary>
    Group cg = new();

    protected override void Created()
    {
        cg = Get<Group>() ?? Object.Add<Group>();
        cg.Opacity = 0;
    }

    static StageId Cafe => LevelManager.instance.Stage is var cafe && cafe == StageId.None ? StageId.Usa : cafe;

    public SkillDisplay? FindSkillDisplay(SkillId skillId) =>
        skillDisplays.FirstOrDefault(row => row.skillId == skillId);

    /// <param name="forPreview">Counts also what is only tried on.</param>
    public void Display(bool forPreview)
    {
        var clothes = OutfitManager.instance.GetSkillValues(forPreview);
        foreach (var skill in SkillManager.instance.GetItems(ShopManager.Skills, Cafe))
        {
            var bonus = clothes.GetValueOrDefault(skill.id);
            Show(skill.id, $"{skill.GetLevelBoostedPlusFashion(Cafe) + bonus}", isSeen: true, isHighlit: bonus > 0);
        }
        cg.Opacity = 1;
    }

    /// <param name="s_name">The piece of clothing.</param>
    /// <param name="hide">Leaves out the skills that it does not help.</param>
    /// <param name="preffix">Before each figure.</param>
    /// <param name="use_highlightColor">For the skills that it helps.</param>
    public void DisplayOutfitSkill(string s_name, bool hide, string preffix, bool use_highlightColor)
    {
        var piece = OutfitManager.instance.GetItemSelection(s_name);
        foreach (var skill in SkillManager.instance.GetItems(ShopManager.Skills, Cafe))
        {
            var value = piece?.FindSkillValue(skill.id, out _)?.skillvalue ?? 0;
            Show(skill.id, $"{preffix}{value}", isSeen: value > 0 || !hide, isHighlit: value > 0 && use_highlightColor);
        }
        cg.Opacity = 1;
    }

    void Show(SkillId id, string text, bool isSeen, bool isHighlit)
    {
        if (FindSkillDisplay(id) is not { } row)
            return;
        row.gameObject.Active = isSeen;
        row.txt.Text = isHighlit ? $"<color={highlightColor}>{text}</color>" : text;
    }
}
