using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Shop;

/// <summary>
/// Shows how much a piece of clothing improves each skill. Nothing is sold here, because clothes can't be upgraded.
/// </summary>
public sealed class PopupOutfitSkillsDescription : UiDialog
{
    const float RowsX = 158;

    /// <summary>
    /// Sets <see cref="UiPopup.Register"/> to false, so that the popup behind this one stays visible.
    /// </summary>
    public PopupOutfitSkillsDescription()
    {
        exit_id = "no";
        Register = false;
    }

    OutfitLevelDTO? outfit_lvl;
    UiPlayerWrapper? cook;

    public void SetOutfit(OutfitId item_id, string item_name) =>
        outfit_lvl = OutfitManager.instance.GetItem(item_id)?.GetSelection(item_name);

    protected override void Started()
    {
        base.Started();
        if (outfit_lvl is { } item)
        {
            Object
                .Popup(712, 468, new(0, -24))
                .Ribbon(new(item.name))
                .Close(() => OnClick("no"))
                .Mirror(out cook)
                .Column(column => BuildRows(column, item), spacing: 10)
                .At(RowsX, -16);
            cook.SetOutfit(item.id, item.name);
        }
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    void BuildRows(Box column, OutfitLevelDTO item)
    {
        foreach (var (i, value) in item.skill_values.Index())
            column.Piece(
                $"{value.skillId}",
                PopupOutfitSkillsItem.Width,
                PopupOutfitSkillsItem.Height,
                place => place.Add(new PopupOutfitSkillsItem()).SetData(item, value, i)
            );
        column.Button("ui_ok", () => OnClick("no"), width: 274).Named("seen");
    }

    protected override void OnStateEnter(string name)
    {
        if (name == EXITING)
            cook?.ClearBody();
        base.OnStateEnter(name);
    }
}
