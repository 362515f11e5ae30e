namespace Kettlorum.Game.World;

/// <summary>Finds the icons of a cafe's dishes.</summary>
public sealed class ProductIcoSpawner : Component
{
    /// <param name="product_string_id">
    /// The ID of the dish. If it's empty, <paramref name="product_id"/> is used instead.
    /// </param>
    public sealed record ProductIcoDTO(ProductId product_id, string product_string_id, Picture ico_gift)
    {
        public string Id => product_string_id.Length > 0 ? product_string_id : $"{product_id}";
    }

    public List<ProductIcoDTO> arr_product_ico = [];
    Dictionary<string, ProductIcoDTO> dict_product_ico = [];

    /// <summary>
    /// Has to be called before icons can be found by their IDs. Throws an exception if two icons have the same ID,
    /// which is a mistake in the content.
    /// </summary>
    public void Init() => dict_product_ico = arr_product_ico.ToDictionary(ico => ico.Id);

    public ProductIcoDTO? GetIco(string product_id) => dict_product_ico.GetValueOrDefault(product_id);
}

/// <summary>Finds the icons of a cafe's machines.</summary>
public sealed class SpotIcoSpawner : Component
{
    /// <param name="spot_string_id">
    /// The ID of the machine's spot. If it's empty, <paramref name="spot_id"/> is used instead.
    /// </param>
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
