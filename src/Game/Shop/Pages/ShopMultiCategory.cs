using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>A page with several tabs, which shows something different for each.</summary>
public abstract class ShopMultiCategory
    : ShopCategory<IReadOnlyList<ShopCategoryId>, List<ShopTab>, IReadOnlyList<ShopTabThumb>>
{
    /// <summary>The id of the page's tab that was opened last.</summary>
    protected ShopCategoryId active_id { get; private set; }

    public override IReadOnlyList<ShopCategoryId> GetIDs() => id;

    public override bool IsID(ShopCategoryId id) => this.id.Contains(id);

    public override void SetTab(ShopCategoryId id, ShopTab tab)
    {
        (this.tab ??= []).Add(tab);
        tab.id = id;
        tab.SetEnabled(true);
        tab.SetSprite(thumb.FirstOrDefault(thumb => thumb.id == id)?.sprite ?? "");
    }

    public override void Activate(ShopCategoryId id)
    {
        if (IsID(id))
            active_id = id;
        base.Activate(id);
    }

    protected override void UpdateTab() => tab?.ForEach(tab => tab.SetActivated(is_active && tab.id == active_id));
}
