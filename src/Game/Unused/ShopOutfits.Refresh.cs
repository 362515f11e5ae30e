namespace Kettlorum.Game.Shop;

/// <remarks>
/// Refreshes the list from outside. The game doesn't need this, because the list is refreshed whenever the player
/// returns to it.
/// </remarks>
public sealed partial class ShopOutfits
{
    public void RefreshOutfitsList() => FillAgain();
}
