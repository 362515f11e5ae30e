namespace Kettlorum.Game.Economy;

/// <summary>All dishes of all cafes, and which of them the player has learned.</summary>
public sealed partial class ProductManager : ItemUpgradeManager<ProductId, ProductLevelDTO, ProductDTO>
{
    public static new ProductManager instance =>
        (ProductManager)ItemUpgradeManager<ProductId, ProductLevelDTO, ProductDTO>.instance;

    public int CountLearnedProducts(StageId stage_id) => items.Count(product => product.GetLevel(stage_id) > 0);
}
