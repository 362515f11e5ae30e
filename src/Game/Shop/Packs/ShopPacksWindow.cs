namespace Kettlorum.Game;

/// <summary>The store for packs, gems and coins. So far it is closed, and nobody opens it.</summary>
public sealed class ShopPacksWindow : OnePerScene<ShopPacksWindow>
{
    /// <summary>The tab that opens first.</summary>
    public ShopPacksCategory default_category;

    /// <param name="id">The tab.</param>
    /// <param name="force">Also when it is open.</param>
    public void OnTabClick(ShopPacksCategory id, bool force) { }

    /// <summary>Slides the shelf along: 0 is its left end, 1 its right.</summary>
    public void ScrollToPosition(float endValue, float duration) { }
}
