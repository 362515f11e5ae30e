namespace Kettlorum.Game.Shop;

/// <summary>A leaf that opens one page of the packs store.</summary>
public sealed class ShopPacksTab(ShopPacksCategory category, string icon, Words text) : Component
{
    Toggle leaf = null!;

    public ShopPacksCategory category { get; } = category;

    protected override void Created()
    {
        // Alone in its group: pressed again, it stays open.
        leaf = Box.Leaf(Object, icon, text, isOpen: false, new());
        leaf.Changed += isOpen =>
        {
            if (isOpen)
                OnClick();
        };
    }

    /// <summary>Lucky bags may be kept under the counter.</summary>
    internal void Init() =>
        Object.Active =
            category != ShopPacksCategory.Packs || Tracking.instance.GetRemoteValue("iap_show_fukus") != "0";

    internal void Select() => leaf.IsChecked = true;

    internal void UnSelect() => leaf.IsChecked = false;

    void OnClick()
    {
        var window = ShopPacksWindow.instance;
        window.OnTabClick(category, force: false);
        // While pages change, no other is opened.
        if (window.Wanted != category)
            UnSelect();
    }
}
