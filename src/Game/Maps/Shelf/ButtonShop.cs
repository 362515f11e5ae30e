using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Maps;

/// <summary>The way into the shop. It tells when there is something new that the player could buy.</summary>
public class ButtonShop : Component
{
    const float SlideSeconds = .5f;

    /// <summary>Null on screens that have none.</summary>
    public static ButtonShop? instance => InScene<ButtonShop>.One;

    /// <summary>Where it is to be seen, and where it waits. The place itself moves with the window.</summary>
    public Vector2 pos_show;
    public Vector2 pos_hide = new(-420, 0);

    /// <summary>Null where nothing is ever told.</summary>
    public SceneObject? shop_alert;

    /// <summary>Asks for the floor before <see cref="shop_alert"/> is seen. Null where nothing is ever told.</summary>
    internal Call? call;

    protected override void Created() => Object.Position = pos_hide;

    protected override void Started()
    {
        Object.Get<UIReskin>()?.ActivateSkin(ShopSkins.Season);
        Show();
    }

    static bool IsInLevel => LevelManager.instance.Stage != StageId.None;

    public void Show() => Object.MoveTo(pos_show, SlideSeconds);

    public void ShowAlert(bool value) => call?.Wants = value;

    /// <summary>Opens the shop where the news are.</summary>
    public virtual void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            static popup =>
            {
                if (popup?.Below<ShopWindow>() is not { } shop)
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
