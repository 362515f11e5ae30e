namespace Kettlorum.Game.Economy;

/// <summary>The recipes that the player learns at the beginning of some days.</summary>
public sealed partial class ProductManager
{
    /// <summary>The recipe that was learned today, or "None".</summary>
    public string GiftProduct { get; private set; } = "None";

    /// <summary>Returns the recipe that belongs to today, even if the player already knows it.</summary>
    public string GetGiftProduct() => DayGift.OfToday.Product;

    public void EvalGift()
    {
        var gift = GetGiftProduct();
        GiftProduct = GrantRecipe(gift) ? gift : "None";
    }

    /// <summary>Teaches the recipes of earlier days, in case the player has skipped some.</summary>
    public void EvalPreviousGifts()
    {
        foreach (var day in DayGift.OfEarlierDays)
            EvalPeviousGift(day.Product);
    }

    public void EvalPeviousGift(string product_id) => GrantRecipe(product_id);

    /// <summary>Teaches a recipe. Returns false if the player already knows it, or if there is none.</summary>
    bool GrantRecipe(string product_id)
    {
        var stage = LevelManager.instance.Stage;
        return GetItem(product_id) is { } product
            && product.GetLevel(stage) == 0
            && product.Upgrade(stage, saveOnDisk: true);
    }
}
