namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file shows what the skill does at its current level: as a percentage beside its name, and as a description
/// behind the info button.
/// </remarks>
public partial class ShopItemSkill
{
    /// <summary>
    /// The percentage at which a tip is certain. If the skill has a higher percentage, the rest is the chance of a
    /// second tip.
    /// </summary>
    const float CertainPercent = 100;

    /// <summary>
    /// The text ids that describe each skill: first at level 0, then from level 1 on. The third one describes the part
    /// of a chance that exceeds 100 %.
    /// </summary>
    static readonly Dictionary<string, string[]> infos = new()
    {
        ["MoveSpeed"] = ["skill_info_movespeed_new", "skill_info_movespeed"],
        ["CookSpeed"] = ["skill_info_cookspeed_new", "skill_info_cookspeed"],
        ["Charisma"] = ["skill_info_charisma_new", "skill_info_charisma"],
        ["Negotiation"] = ["skill_info_negotiation_new", "skill_info_negotiation", "skill_info_negotiation2"],
    };

    Label txt_info = null!;
    Label negotiation_info2 = null!;
    Label text_curr_skill_perc = null!;
    Label text_next_skill_perc = null!;
    SceneObject img_arrow_next_skill_perc = null!;
    UiInfoButton btn_info_ui = null!;

    void BuildEffect(SceneObject card, float x, float y)
    {
        var layout_skill_perc = card.Line(6);
        layout_skill_perc.Pivot = new(0, .5f);
        layout_skill_perc.Position = new(x, y);
        text_curr_skill_perc = layout_skill_perc.Read("", 19);
        img_arrow_next_skill_perc = layout_skill_perc.Picture("arrow", 20);
        text_next_skill_perc = layout_skill_perc.Read("", 19);
        new Box(card)
            .Info(
                cloud => cloud.Display("", 17).Get(out txt_info).Display("", 17).Get(out negotiation_info2),
                width: 430,
                hangs: true
            )
            .Get(out btn_info_ui)
            .At(Width / 2 - 36, 54);
        // The bubble opens by itself after a purchase, between the price of the next level and what that level would
        // bring. There is only space for one line of each text.
        foreach (var line in (ReadOnlySpan<Label>)[txt_info, negotiation_info2])
        {
            line.Wraps = false;
            line.Shrinks = true;
        }
        btn_info_ui.cloud.Pivot = btn_info_ui.cloud.Pivot with { Y = 0 };
        btn_info_ui.cloud.Y = -82;
    }

    /// <summary>The text id that describes a level, or null if the skill has no description.</summary>
    public string? GetTextInfo(int lvl) =>
        infos.TryGetValue(Id, out var texts) ? texts[Math.Clamp(lvl, 0, texts.Length - 1)] : null;

    /// <summary>The cook's current level, including the levels that a boost and the VIP pass add.</summary>
    int LevelSeen => (Skill?.GetLevel() ?? 0) + (int)levelViewTempOffset;

    /// <summary>The effect of a level, as a fraction. Each skill either multiplies a value or adds to it.</summary>
    float EffectOf(int level)
    {
        var buff = Skill is { } skill
            ? BuffManager.instance.GetStatBuff(SkillManager.instance.GetBuffs(skill.id, level))
            : null;
        return buff is null ? 0
            : buff.value_mult != 0 ? buff.value_mult
            : buff.value_add;
    }

    void SetSkillInfo()
    {
        var percent = EffectOf(LevelSeen) * 100;
        var isAboveCertain = Id == "Negotiation" && percent > CertainPercent;
        txt_info.Text = Describe(Math.Min(LevelSeen, 1), isAboveCertain ? CertainPercent : percent);
        negotiation_info2.Object.Active = isAboveCertain;
        if (isAboveCertain)
            negotiation_info2.Text = Describe(LevelSeen, percent - CertainPercent);
    }

    string Describe(int level, float percent) =>
        GetTextInfo(level) is { } info
            ? LocalizationManager.instance.GetText(
                info,
                new LocalizationReplaceDTO("[0]", Numbers.Format(percent)),
                new LocalizationReplaceDTO("[[", "<color=yellow>"),
                new LocalizationReplaceDTO("]]", "</color>")
            )
            : "";

    /// <summary>
    /// Shows the percentage at the current level and at the next one. At the highest level, it only shows the current
    /// one.
    /// </summary>
    void SetSkillsPercentage()
    {
        if (Skill is not { } skill)
            return;
        var isMaxed = skill.IsMaxed(Cafe, skill.GetLevel() + (int)levelTotalTempOffset);
        text_curr_skill_perc.Text = isMaxed ? "" : Percent(LevelSeen);
        text_next_skill_perc.Text = Percent(isMaxed ? LevelSeen : LevelSeen + 1);
        text_curr_skill_perc.Object.Active = img_arrow_next_skill_perc.Active = !isMaxed;

        // A chance isn't an increase, so it has no plus sign.
        string Percent(int level) => $"{(Id == "Negotiation" ? "" : "+")}{Numbers.Percent(EffectOf(level))}";
    }
}
