namespace Kettlorum.Game;

/// <remarks>The player's cook as he is dressed now, and all that he can do together.</remarks>
public sealed partial class ShopSkills
{
    SceneObject cont_player_wrapper = null!;
    UiPlayerWrapper cook = null!;
    ShopSkillsAcumDisplayer skills = null!;

    void BuildCook()
    {
        var card = Object.Nine("row", CookWidth, PopupShop.PageHeight, (CookWidth - PopupShop.PageWidth) / 2).Object;
        cont_player_wrapper = card.Child("cook");
        (cont_player_wrapper.Position, cont_player_wrapper.Scale) = (new(0, -60), new(1.7f));
        cook = cont_player_wrapper.Add(new UiPlayerWrapper());
        List<ShopSkillsAcumDisplayer.SkillDisplay> rows = [];
        new Box(card).Grid(2, 92, 44, totals =>
        {
            foreach (var skill in Enum.GetValues<SkillId>().Where(static skill => skill != SkillId.None))
            {
                totals.Row(row => row.Picture(ShopItemSkill.IconOf($"{skill}"), 40).Display("", 22).Keep(out Label total), 6).Keep(out Label figure).Keep(out SceneObject row);
                rows.Add(new(skill, figure, row));
            }
        }, 6).Keep(out SceneObject displays).At(0, -142);
        skills = displays.Add(new ShopSkillsAcumDisplayer(rows));
    }

    public override void ShowPlayer() => cont_player_wrapper.Active = is_active && !isSoftHide;
    public override void HidePlayer() => cont_player_wrapper.Active = false;

    void DressCook() => cook.SetPlayer();

    /// <summary>He shows what he has just learned.</summary>
    public void SkillShop(int value) => cook.player_face?.SetProp("skill-Upgrade", value);
}
