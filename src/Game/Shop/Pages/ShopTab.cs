using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

public sealed record ShopTabThumb(ShopCategoryId id, string sprite);

/// <summary>
/// A tab that opens a page of the shop. It can be a different page each time the shop opens, so the page provides the
/// picture and the label.
/// </summary>
public sealed class ShopTab : Component
{
    public ShopCategoryId id;

    /// <summary>Null until the page has provided the picture.</summary>
    Toggle? toggle;

    SceneObject? exclamation;

    public void SetEnabled(bool active) => Object.Active = active;

    /// <summary>Sets the picture and the label.</summary>
    /// <param name="name">The label, or null for the usual one.</param>
    public void SetSprite(string sprite, Words? name = null)
    {
        Object.Name = $"{id}";
        // A toggle without a group would be unchecked when it's pressed again, so the tab gets a group of its own.
        toggle = Box.Tab(Object, sprite, name ?? new($"shop_tab_{id}".ToLowerInvariant()), isOpen: false, new());
        toggle.Changed += isOpen =>
        {
            if (isOpen)
                OnClick();
        };
    }

    /// <summary>Shows or hides an exclamation mark, which asks the player to look at the page.</summary>
    public void SetAlert(bool isOn) =>
        (exclamation ??= Box.Exclamation(Object, Object.Size.X / 2 - 12, Object.Size.Y / 2 - 10)).Active = isOn;

    /// <summary>Makes the tab look selected or unselected.</summary>
    public void SetActivated(bool active) => toggle?.IsChecked = active;

    public void OnClick() => ShopWindow.instance.OnTabClick(id, reset_back_uh_uh: true);
}
