namespace Kettlorum.Game.Shop;

/// <summary>One of the skills that a piece of clothing improves: by how many levels, and what the skill does.</summary>
public sealed class PopupOutfitSkillsItem : Component
{
    internal const float Width = 340;
    internal const float Height = 114;
    const float Left = 18 - Width / 2;
    const float TextLeft = Left + 56;
    const float BarWidth = 190;

    /// <summary>
    /// The row of lights is longer than the number of levels that the piece adds. This many lights at its end are grey.
    /// </summary>
    const int Spare = 5;

    /// <param name="outfit_lvl">The piece of clothing.</param>
    /// <param name="skill_val">The skill, and how many levels the piece adds to it.</param>
    /// <param name="upgrade_index">The index of this skill in the piece's list.</param>
    public void SetData(OutfitLevelDTO outfit_lvl, OutfitLevelDTO.SkillValue skill_val, int upgrade_index)
    {
        if (SkillManager.instance.GetItem($"{skill_val.skillId}") is not { } skill)
            return;
        var boosted = skill_val.skillvalue + outfit_lvl.GetUpgradeSkill(upgrade_index);
        var card = Object.Nine("row", Width, Height).Object;
        card.Picture(SkillTable.IconOf(skill.name), 46, Left + 23, 22);
        card.Read(new(skill.name_identifier), 20, TextLeft, 36, align: 0);
        card.Display($"+{boosted}", 28, Width / 2 - 40, 22);
        card.Read(new(skill.levels[0].desc_identifier), 15, 0, -32, align: 0).FitInto(new(Width - 36, 40));

        var levels = card.AddChild("levels");
        levels.Pivot = new(0, .5f);
        levels.Position = new(TextLeft, 8);
        levels
            .Add(new ShopSkillItemBar(BarWidth))
            .Init(skill_val.skillvalue, boosted, skill_val.skillvalue + Spare, isUpgrading: false);
    }
}
