namespace Kettlorum.Game.Calendar;

public sealed partial class TokenEventManager
{
    public const ShopWindow.ShopCategoryId SHOP_CATEGORY = ShopWindow.ShopCategoryId.Valentine;

    /// <summary>
    /// True if the market boat sells anything for the current season's tokens, which is normally the case all year
    /// round.
    /// </summary>
    public static bool HAS_SHOP => EventPurchaseManager.instance.Items.Count > 0;
}
