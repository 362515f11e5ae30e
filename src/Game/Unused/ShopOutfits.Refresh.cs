namespace Kettlorum.Game.Shop;

/// <remarks>The page looks again by itself whenever the player comes back to it.</remarks>
public sealed partial class ShopOutfits
{
    public void RefreshOutfitsList() => FillAgain();
}
