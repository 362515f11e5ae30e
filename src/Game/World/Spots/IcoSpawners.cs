namespace Kettlorum.Game.World;

/// <summary>The icons of a cafe's dishes.</summary>
public sealed class ProductIcoSpawner : Component
{
    /// <param name="product_string_id">If this isn't empty, it replaces <paramref name="product_id"/>.</param>
    public sealed record ProductIcoDTO(ProductId product_id, string product_string_id, Picture ico_gift)
    {
        public string Id => product_string_id.Length > 0 ? product_string_id : $"{product_id}";
    }

    public List<ProductIcoDTO> arr_product_ico = [];
    Dictionary<string, ProductIcoDTO> dict_product_ico = [];

    /// <summary>
    /// Prepares the icons to be found by their IDs. If two have the same ID, there's a mistake in the content, and this
    /// throws an exception.
    /// </summary>
    public void Init() => dict_product_ico = arr_product_ico.ToDictionary(ico => ico.Id);

    public ProductIcoDTO? GetIco(string product_id) => dict_product_ico.GetValueOrDefault(product_id);
}

/// <summary>The icons of a cafe's machines.</summary>
public sealed class SpotIcoSpawner : Component
{
    /// <param name="spot_string_id">If this isn't empty, it replaces <paramref name="spot_id"/>.</param>
    public sealed record SpotIcoDTO(SpotId spot_id, string spot_string_id, Picture ico_gift, Picture ico_recipe)
    {
        public string Id => spot_string_id.Length > 0 ? spot_string_id : $"{spot_id}";
    }

    public List<SpotIcoDTO> arr_spot_ico = [];
    Dictionary<string, SpotIcoDTO> dict_spot_ico = [];

    /// <inheritdoc cref="ProductIcoSpawner.Init"/>
    public void Init() => dict_spot_ico = arr_spot_ico.ToDictionary(ico => ico.Id);

    public SpotIcoDTO? GetIco(string spot_id) => dict_spot_ico.GetValueOrDefault(spot_id);
}
