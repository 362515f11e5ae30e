namespace Kettlorum.Game;

/// <summary>Where machines, skills and clothes are bought. So far it is closed.</summary>
public sealed partial class ShopWindow : OnePerScene<ShopWindow>
{
    public enum ShopCategoryId { Upgrades, Skills, Gems, Ingredients, Products, None, Coins, Outfits, Dance, Battlemode, Packs, Xmas, Valentine }

    /// <summary>The tab that is open first.</summary>
    public ShopCategoryId default_category;

    public void OnTabClick(ShopCategoryId category) { }
}
