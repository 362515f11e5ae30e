namespace Kettlorum.Game.Calendar;

public sealed partial class TokenEventManager
{
    public const ShopWindow.ShopCategoryId SHOP_CATEGORY = ShopWindow.ShopCategoryId.Valentine;

    /// <summary>Its tokens can be spent in a tab of the shop: the market boat is there all year round.</summary>
    public static bool HAS_SHOP => EventPurchaseManager.instance.Items.Count > 0;
}
