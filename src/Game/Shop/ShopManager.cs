namespace Kettlorum.Game;

/// <summary>Knows what the player could buy now. So far there is nothing.</summary>
public sealed partial class ShopManager : OnePerGame<ShopManager>
{
    /// <summary>The tab with something new that the player can pay for.</summary>
    public ShopWindow.ShopCategoryId GetNewStuff() => ShopWindow.ShopCategoryId.None;
}
