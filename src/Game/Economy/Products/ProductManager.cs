namespace Kettlorum.Game;

/// <summary>All dishes of all cafes, and which of them the player has learned.</summary>
public sealed class ProductManager : ItemUpgradeManager<ProductId, ProductLevelDTO, ProductDTO>
{
    public static new ProductManager instance => (ProductManager)ItemUpgradeManager<ProductId, ProductLevelDTO, ProductDTO>.instance;

    /// <summary>The recipe learned today; "None" for none.</summary>
    public string GiftProduct { get; private set; } = "None";

    /// <summary>The recipe that today brings.</summary>
    public string GetGiftProduct() => DayGift.OfToday.Product;

    public void EvalGift()
    {
        var gift = GetGiftProduct();
        GiftProduct = Teach(gift) ? gift : "None";
    }

    /// <summary>Whoever skipped days learns what they brought.</summary>
    public void EvalPreviousGifts()
    {
        foreach (var day in DayGift.OfEarlierDays) EvalPeviousGift(day.Product);
    }

    public void EvalPeviousGift(string product_id) => Teach(product_id);

    /// <summary>False for what is known already, and for none.</summary>
    bool Teach(string product_id)
    {
        var stage = LevelManager.instance.Stage;
        return GetItem(product_id) is { } product && product.GetLevel(stage) == 0 && product.Upgrade(stage, saveOnDisk: true);
    }

    public int CountLearnedProducts(StageId stage_id) => items.Count(product => product.GetLevel(stage_id) > 0);
}
