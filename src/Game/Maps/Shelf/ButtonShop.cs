using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Maps;

/// <summary>The button that opens the shop. A badge appears on it when the player can buy something new.</summary>
public class ButtonShop : Component
{
    const float SlideSeconds = .5f;

    /// <summary>Null on screens without this button.</summary>
    public static ButtonShop? instance => InScene<ButtonShop>.One;

    /// <summary>
    /// The position of the visible button, relative to its parent. The parent moves when the window is resized.
    /// </summary>
    public Vector2 pos_show;

    /// <summary>The position from which the button slides in when the scene starts.</summary>
    public Vector2 pos_hide = new(-420, 0);

    /// <summary>The badge for something new. Null if this button never shows one.</summary>
    public SceneObject? shop_alert;

    /// <summary>Decides when <see cref="shop_alert"/> may be visible. Null if this button never shows it.</summary>
    internal AttentionRequest? attention;

    protected override void Created() => Object.Position = pos_hide;

    protected override void Started()
    {
        Object.Get<UIReskin>()?.ActivateSkin(ShopSkins.Season);
        Show();
    }

    static bool IsInLevel => LevelManager.instance.Stage != StageId.None;

    public void Show() => Object.MoveTo(pos_show, SlideSeconds);

    public void ShowAlert(bool value) => attention?.NeedsAttention = value;

    /// <summary>Opens the shop, in the category that has something new.</summary>
    public virtual void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            static popup =>
            {
                if (popup?.GetInChildren<ShopWindow>() is not { } shop)
                    return;
                if (IsInLevel)
                {
                    var news = ShopManager.instance.GetNewStuff();
                    shop.default_category = news == ShopCategoryId.None ? ShopCategoryId.Upgrades : news;
                }
                else if (TokenEventManager.HAS_SHOP)
                    shop.default_category = ShopEvent.OfSeason;
            }
        );
        ShowAlert(false);
    }
}
