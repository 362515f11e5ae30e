namespace Kettlorum.Game.Day;

/// <summary>Finds how a dish looks.</summary>
public static class ProductLooks
{
    static readonly PerGame<Dictionary<Template, IProductGame?>> known = new(static () => []);

    /// <summary>As the cafe serves it or, where it has no plates of its own, as in the recipe. Null for a dish that is not learned.</summary>
    public static IProductGame? Of(ProductDTO? product) => product is null ? null : At(product, product.GetLevel());

    /// <summary>How a dish will look that the player may learn later: his machines know already.</summary>
    internal static IProductGame? OnceLearned(ProductDTO product) => At(product, Math.Max(1, product.GetLevel()));

    static IProductGame? At(ProductDTO product, int level) =>
        product.GetLevelData(level) is { } data
        && (DLCManager.instance.GetSpot(product.Id, level) ?? data.fab_data) is { } template
            ? Read(template)
            : null;

    static IProductGame? Read(Template template)
    {
        if (known.Value.TryGetValue(template, out var look))
            return look;
        var dish = SceneObject.Sample("dish", template);
        return known.Value[template] =
            dish.Below<IProductGame>() ?? (dish.Below<Sprite>() is { } plain ? new ProductGame(plain.Picture) : null);
    }
}
