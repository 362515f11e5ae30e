namespace Kettlorum.Game.Online;

/// <summary>Shows the levels of a duellist's skills. Skills that are improved by clothes are highlighted.</summary>
public sealed class BmSkillsAcumDisplayer : Component
{
    /// <param name="txt">Shows the skill's level.</param>
    /// <param name="gameObject">The row with the icon and the level.</param>
    public sealed record SkillDisplay(SkillId skillId, Label txt, SceneObject gameObject);

    const float Pitch = 54;

    public List<SkillDisplay> skillDisplays = [];

    /// <summary>The colour of skills that are improved by clothes, as RGB in hexadecimal.</summary>
    public string highlightColor = "8CE8B0";

    static StageId Cafe => LevelManager.instance.GetStage()?.stage_id ?? StageId.Usa;

    internal static void Build(SceneObject root)
    {
        (SkillId Skill, string Icon)[] rows =
        [
            (SkillId.MoveSpeed, "skill-walk"),
            (SkillId.CookSpeed, "skill-cook"),
            (SkillId.Charisma, "skill-charm"),
            (SkillId.Negotiation, "skill-bargain"),
        ];
        List<SkillDisplay> displays = [];
        foreach (var (i, (skill, icon)) in rows.Index())
        {
            var row = root.Place(icon, new(0, -Pitch * i));
            displays.Add(new(skill, row.Figure(icon, width: 78, x: 0, y: 0, letters: 22), row));
            row.Active = false;
        }
        root.Add(new BmSkillsAcumDisplayer { skillDisplays = displays });
    }

    public void Display(OmniPlayer player)
    {
        var clothes = player.GetOutfitSkillValues();
        Display(skill => (player.GetSkillLevel(Cafe, skill), clothes.GetValueOrDefault(skill.id)));
    }

    public void Display(GameplayStorage storage)
    {
        var levels = storage.GetSkills();
        var clothes = storage.GetOutfitSkills();
        Display(skill =>
            (
                levels.Find(entry => entry.Id == $"{skill.id}").Level,
                clothes.Find(entry => entry.Id == $"{skill.id}").Level
            )
        );
    }

    void Display(Func<SkillDTO, (int Level, int Bonus)> read)
    {
        foreach (var skill in SkillManager.instance.GetItems(ShopManager.Skills, Cafe))
        {
            if (skillDisplays.Find(row => row.skillId == skill.id) is not { } row)
                continue;
            var (level, bonus) = read(skill);
            row.gameObject.Active = true;
            row.txt.Text =
                bonus > 0 ? $"<color=#{highlightColor}>{Numbers.Format(level + bonus)}</color>" : Numbers.Format(level);
        }
    }
}
