namespace Kettlorum.Game.Day;

public static class ProductLooks
{
    static readonly PerGame<Dictionary<Template, IProductGame?>> cache = new(static () => []);

    /// <summary>
    /// Returns the look of a dish: the cafe's own version if there is one, otherwise the one from the recipe. Returns
    /// null if the player hasn't learned the dish.
    /// </summary>
    public static IProductGame? Of(ProductDTO? product) => product is null ? null : At(product, product.GetLevel());

    /// <summary>Returns the look of a dish that the player may learn later. Machines need it in advance.</summary>
    internal static IProductGame? OnceLearned(ProductDTO product) => At(product, Math.Max(1, product.GetLevel()));

    static IProductGame? At(ProductDTO product, int level) =>
        product.GetLevelData(level) is { } data
        && (DLCManager.instance.GetSpot(product.Id, level) ?? data.fab_data) is { } template
            ? Read(template)
            : null;

    static IProductGame? Read(Template template)
    {
        if (cache.Value.TryGetValue(template, out var look))
            return look;
        var dish = SceneObject.BuildDetached("dish", template);
        return cache.Value[template] =
            dish.GetInChildren<IProductGame>()
            ?? (dish.GetInChildren<Sprite>() is { } sprite ? new ProductGame(sprite.Picture) : null);
    }
}
