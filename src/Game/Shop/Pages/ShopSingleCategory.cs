using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>A page with one tab.</summary>
public abstract class ShopSingleCategory : ShopCategory<ShopCategoryId, ShopTab, string>
{
    public override IReadOnlyList<ShopCategoryId> GetIDs() => [id];

    public override bool IsID(ShopCategoryId id) => id == this.id;

    public override void SetTab(ShopCategoryId id, ShopTab tab)
    {
        this.tab = tab;
        tab.id = id;
        tab.SetEnabled(true);
        tab.SetSprite(thumb, TabName);
    }

    /// <summary>The label of the tab, or null for the usual one.</summary>
    private protected virtual Words? TabName => null;

    protected override void UpdateTab() => tab?.SetActivated(is_active);
}
