using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>
/// The interface between a page of the shop and <see cref="ShopWindow"/>. To add a page, derive from <see
/// cref="ShopSingleCategory"/> and add the new class to <see cref="PopupShop"/>. The window first gives the page its
/// tab, and then calls <see cref="Init"/>. When the player changes tabs, the window calls <see cref="Closing"/> on the
/// pages that won't be visible, and then <see cref="Activate"/> on every page.
/// </summary>
public interface IShopCategory
{
    void Init(ShopWindow window);

    /// <summary>Sets a tab that opens the page. If the page has several ids, this is called for each of them.</summary>
    void SetTab(ShopCategoryId id, ShopTab tab);

    void Activate(ShopCategoryId id);
    bool IsID(ShopCategoryId id);

    /// <summary>All ids that open this page. No other page may have them.</summary>
    IReadOnlyList<ShopCategoryId> GetIDs();

    void Closing();

    /// <summary>Shows the cook, if there is one on the page.</summary>
    void ShowPlayer();
    void HidePlayer();

    /// <summary>Called when something that the page lists has changed.</summary>
    void Refresh();

    /// <summary>Called when another popup covers the shop.</summary>
    void SoftClose();
    void SoftOpen();
}
