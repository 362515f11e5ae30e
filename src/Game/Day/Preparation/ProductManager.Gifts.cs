namespace Kettlorum.Game.Economy;

/// <summary>Some days begin with a new recipe.</summary>
public sealed partial class ProductManager
{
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
        foreach (var day in DayGift.OfEarlierDays)
            EvalPeviousGift(day.Product);
    }

    public void EvalPeviousGift(string product_id) => Teach(product_id);

    /// <summary>False for what is known already, and for none.</summary>
    bool Teach(string product_id)
    {
        var stage = LevelManager.instance.Stage;
        return GetItem(product_id) is { } product
            && product.GetLevel(stage) == 0
            && product.Upgrade(stage, saveOnDisk: true);
    }
}
