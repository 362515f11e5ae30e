namespace Kettlorum.Game.Shop;

/// <summary>A tab that opens one page of the corner shop.</summary>
public sealed class ShopPacksTab(ShopPacksCategory category, string icon, Words text) : Component
{
    Toggle toggle = null!;

    public ShopPacksCategory category { get; } = category;

    protected override void Created()
    {
        // A toggle without a group would be unchecked when it's pressed again, so the tab gets a group of its own.
        toggle = Box.Tab(Object, icon, text, isOpen: false, new());
        toggle.Changed += isOpen =>
        {
            if (isOpen)
                OnClick();
        };
    }

    /// <summary>Hides the tab for lucky bags, if remote configuration says so.</summary>
    internal void Init() =>
        Object.Active =
            category != ShopPacksCategory.Packs || Tracking.instance.GetRemoteValue("iap_show_fukus") != "0";

    internal void Select() => toggle.IsChecked = true;

    internal void UnSelect() => toggle.IsChecked = false;

    void OnClick()
    {
        var window = ShopPacksWindow.instance;
        window.OnTabClick(category, force: false);
        // The window ignores the click while it's changing from one page to another. The tab must not look selected
        // then.
        if (window.SelectedCategory != category)
            UnSelect();
    }
}
