namespace Kettlorum.Game.Store;

/// <summary>
/// All that is sold for money. What there is stands in content/store; the store adds its prices when it opens (PurchaseManager.Store.cs), and what
/// was paid becomes prizes (PurchaseManager.Redeem.cs).
/// </summary>
public sealed partial class PurchaseManager : OnePerGame<PurchaseManager>
{
    /// <summary>Single goods, packs, lucky bags, baskets, and what is no prize. Where one name stands in two lists, the earlier counts.</summary>
    public List<ItemDTO> items = Content.Read<List<ItemDTO>>("store/items.json");

    /// <inheritdoc cref="items"/>
    public List<OfferDTO> offers = [];

    /// <inheritdoc cref="items"/>
    public List<OfferDTO2> offers2 = Content.Read<List<OfferDTO2>>("store/bags.json");

    /// <inheritdoc cref="items"/>
    public List<OfferDTO3> offers3 = Content.Read<List<OfferDTO3>>("store/bundles.json");

    /// <inheritdoc cref="items"/>
    public List<SpecialItemDTO> special_items = Content.Read<List<SpecialItemDTO>>("store/specials.json");

    IEnumerable<StockDTO> Shelves => [.. items, .. offers, .. offers2, .. offers3, .. special_items];

    internal IEnumerable<ProductDTO> Catalogue => [.. Shelves, .. Parcel?.offer_variants ?? []];

    /// <summary>What has come from afar. Null for nothing.</summary>
    static ExtraOfferDTO? Parcel => ExtraOfferManager.Exists ? ExtraOfferManager.instance.active_offer : null;

    protected override void FirstCreated()
    {
        mod = Object.Add(new PurchaseModuleStore());
        foreach (var product in Shelves)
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

    protected override void Gone()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    /// <summary>Each is null for what is not in its list.</summary>
    public ItemDTO? FindItem(string pid) => items.Find(item => item.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public OfferDTO? FindOffer(string pid) => offers.Find(offer => offer.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public OfferDTO2? FindOffer2(string pid) => offers2.Find(offer => offer.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public OfferDTO3? FindOffer3(string pid) => offers3.Find(offer => offer.pid == pid);

    /// <inheritdoc cref="FindItem"/>
    public SpecialItemDTO? FindSpecialItem(string pid) => special_items.Find(item => item.pid == pid);

    /// <summary>Whether there is some of it left. What stands in no list never runs out.</summary>
    internal bool HasStock(string pid)
    {
        if (Shelves.FirstOrDefault(product => product.pid == pid) is not { } product)
            return true;
        product.Tick();
        return product.CanClaim;
    }

    internal void TakePrices(IReadOnlyDictionary<string, StoreProduct> products)
    {
        foreach (var product in Catalogue)
            if (products.TryGetValue(product.pid, out var priced))
                product.TakePrice(priced);
    }
}
