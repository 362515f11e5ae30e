namespace Kettlorum.Game.Store;

/// <summary>
/// Sells products for real money. The products are listed in content/store, and the store supplies their prices when it
/// opens (PurchaseManager.Store.cs). PurchaseManager.Redeem.cs hands over the goods after a payment.
/// </summary>
public sealed partial class PurchaseManager : OnePerGame<PurchaseManager>
{
    /// <summary>Products that consist of a single currency, such as gems.</summary>
    public List<ItemDTO> items = Content.Read<List<ItemDTO>>("store/items.json");

    /// <summary>Packs. Only tests and the picture book have any at present.</summary>
    public List<OfferDTO> offers = [];

    /// <summary>Lucky bags.</summary>
    public List<OfferDTO2> offers2 = Content.Read<List<OfferDTO2>>("store/bags.json");

    /// <summary>Bundles.</summary>
    public List<OfferDTO3> offers3 = Content.Read<List<OfferDTO3>>("store/bundles.json");

    /// <summary>Products that do something other than give prizes.</summary>
    public List<SpecialItemDTO> special_items = Content.Read<List<SpecialItemDTO>>("store/specials.json");

    /// <summary>The products of all lists. If two lists contain the same id, the earlier list wins.</summary>
    IEnumerable<StockDTO> AllProducts => [.. items, .. offers, .. offers2, .. offers3, .. special_items];

    internal IEnumerable<ProductDTO> Catalogue => [.. AllProducts, .. ActiveExtraOffer?.offer_variants ?? []];

    /// <summary>
    /// The extra offer that is on sale now, which may come from remote configuration. Null if there is none.
    /// </summary>
    static ExtraOfferDTO? ActiveExtraOffer => ExtraOfferManager.Exists ? ExtraOfferManager.instance.active_offer : null;

    protected override void InstanceCreated()
    {
        mod = Object.Add(new PurchaseModuleStore());
        foreach (var product in AllProducts)
            product.OnLoadingData();
        foreach (var basket in offers3)
            basket.duration.OnLoadingData();
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    void OnLoadData()
    {
        if (SaveManager.FIRST_LOAD)
            Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
        OnRemoteUpdate();
    }

    protected override void InstanceDestroyed()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    /// <summary>Returns null if the list has no product with this id.</summary>
    public ItemDTO? FindItem(string pid) => items.Find(item => item.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public OfferDTO? FindOffer(string pid) => offers.Find(offer => offer.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public OfferDTO2? FindOffer2(string pid) => offers2.Find(offer => offer.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public OfferDTO3? FindOffer3(string pid) => offers3.Find(offer => offer.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public SpecialItemDTO? FindSpecialItem(string pid) => special_items.Find(item => item.pid == pid);

    /// <summary>
    /// Returns true if the product can still be bought. A product that is in none of the lists never sells out.
    /// </summary>
    internal bool HasStock(string pid)
    {
        if (AllProducts.FirstOrDefault(product => product.pid == pid) is not { } product)
            return true;
        product.Tick();
        return product.CanClaim;
    }

    internal void SetPrices(IReadOnlyDictionary<string, StoreProduct> products)
    {
        foreach (var product in Catalogue)
            if (products.TryGetValue(product.pid, out var priced))
                product.SetPrice(priced);
    }
}
