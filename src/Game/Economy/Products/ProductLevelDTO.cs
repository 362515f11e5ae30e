namespace Kettlorum.Game.Economy;

/// <summary>One level of a recipe.</summary>
public sealed class ProductLevelDTO : ItemUpgradeLevelDTO<ProductId>
{
    /// <summary>
    /// The template of the dish. Null if the recipe hasn't been learned, in which case nobody can order it.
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
