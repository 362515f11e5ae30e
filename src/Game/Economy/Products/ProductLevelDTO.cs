namespace Kettlorum.Game.Economy;

/// <summary>One level of a recipe.</summary>
public sealed class ProductLevelDTO : ItemUpgradeLevelDTO<ProductId>
{
    /// <summary>
    /// The template of the dish. It's null at level 0, where the player hasn't learned the recipe and no guest can
    /// order the dish.
    /// </summary>
    public Template? fab_data;

    /// <summary>What a guest pays.</summary>
    public int price;

    public int cost_coins;
    public int cost_gems;
    public string name_identifier = "";
    public string desc_identifier = "";

    public string Title => name_identifier;
    public string Desc => desc_identifier;
}
