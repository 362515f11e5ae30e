namespace Kettlorum.Game.Calendar;

public sealed partial class TokenEventManager
{
    public const ShopWindow.ShopCategoryId SHOP_CATEGORY = ShopWindow.ShopCategoryId.Valentine;

    /// <summary>True while the market boat takes the season's tokens. It is in the shop all year round.</summary>
    public static bool HAS_SHOP => EventPurchaseManager.instance.Items.Count > 0;
}
