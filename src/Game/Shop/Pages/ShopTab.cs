using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>What is on the tab of an id.</summary>
public sealed record ShopTabThumb(ShopCategoryId id, string sprite);

/// <summary>A leaf that opens a page of the shop. What it stands for depends on the visit, so it gets its face from the page.</summary>
public sealed class ShopTab : Component
{
    public ShopCategoryId id;

    /// <summary>Null until there is something on it.</summary>
    Toggle? leaf;

    SceneObject? exclamation;

    public void SetEnabled(bool active) => Object.Active = active;

    /// <summary>Shows its picture. The name of what it opens stands beside it.</summary>
    /// <param name="sprite">The picture.</param>
    /// <param name="name">Null for what is always called the same.</param>
    public void SetSprite(string sprite, Words? name = null)
    {
        Object.Name = $"{id}";
        // Alone in its group: pressed again, it stays open.
        leaf = Box.Leaf(Object, sprite, name ?? new($"shop_tab_{id}".ToLowerInvariant()), isOpen: false, new());
        leaf.Changed += isOpen =>
        {
            if (isOpen)
                OnClick();
        };
    }

    /// <summary>Asks to look here.</summary>
    public void SetAlert(bool isOn) =>
        (exclamation ??= Box.Exclamation(Object, Object.Size.X / 2 - 12, Object.Size.Y / 2 - 10)).Active = isOn;

    /// <summary>Raises it, or puts it back among the others.</summary>
    public void SetActivated(bool active) => leaf?.IsChecked = active;

    public void OnClick() => ShopWindow.instance.OnTabClick(id, reset_back_uh_uh: true);
}
