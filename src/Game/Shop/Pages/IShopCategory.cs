using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>
/// A page of the shop, as its window knows it. To write one, derive from <see cref="ShopSingleCategory"/> and name it in <see cref="PopupShop"/>.
/// The window first gives it its tab, then calls <see cref="Init"/>; at every change of tabs it calls <see cref="Closing"/> on all pages that
/// will not be seen, then <see cref="Activate"/> on all.
/// </summary>
public interface IShopCategory
{
    void Init(ShopWindow window);

    /// <summary>The tab that will stand for one of its ids.</summary>
    void SetTab(ShopCategoryId id, ShopTab tab);

    void Activate(ShopCategoryId id);
    bool IsID(ShopCategoryId id);

    /// <summary>All that it serves. No other page may.</summary>
    IReadOnlyList<ShopCategoryId> GetIDs();

    void Closing();

    /// <summary>The cook, where the page has one.</summary>
    void ShowPlayer();
    void HidePlayer();

    /// <summary>What it lists has changed.</summary>
    void Refresh();

    /// <summary>The shop is covered by another popup.</summary>
    void SoftClose();
    void SoftOpen();
}
