namespace Kettlorum.Game;

/// <summary>All dishes of all cafes, and which of them the player has learned.</summary>
public sealed partial class ProductManager : ItemUpgradeManager<ProductId, ProductLevelDTO, ProductDTO>
{
    public static new ProductManager instance => (ProductManager)ItemUpgradeManager<ProductId, ProductLevelDTO, ProductDTO>.instance;

    /// <summary>The recipe learned today; "None" for none.</summary>
    public string GiftProduct { get; private set; } = "None";

    public int CountLearnedProducts(StageId stage_id) => items.Count(product => product.GetLevel(stage_id) > 0);
}
