namespace Kettlorum.Game.Store;

/// <summary>The connection to the store that sells for real money, <see cref="ExternalServices.Store"/>.</summary>
public sealed class PurchaseModuleStore : PurchaseModule, IStoreListener
{
    /// <summary>
    /// How long <see cref="OpenIAP"/> waits for a slow store before it reports whether the store is open.
    /// </summary>
    const float OpeningSeconds = 4;

    readonly Dictionary<string, StoreProduct> products = [];

    /// <summary>Orders with a deferred payment, to be reported in the next <see cref="Step"/>.</summary>
    readonly Queue<StoreOrder> deferred = [];

    bool is_busy;
    bool isOpen;

    static IStore Store => ExternalServices.Current.Store;

    public override bool CanStore => true;

    public override bool IsInitialized() => isOpen;

    public override bool Initialize()
    {
        if (is_busy || isOpen || !ExternalServices.Current.Network.IsReachable)
            return false;
        is_busy = true;
        Store.Open(
            this,
            [
                .. PurchaseManager
                    .instance.Catalogue.Select(static product => product.pid)
                    .Concat(ExtraOfferManager.pid_items)
                    .Distinct(),
            ]
        );
        return true;
    }

    public void OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        is_busy = false;
        isOpen = true;
        foreach (var product in products)
            this.products[product.pid] = product;
        Tracking.Log("The store is open.");
    }

    public void OnInitializeFailed(string reason)
    {
        is_busy = false;
        Tracking.Log($"IAP init failed with error {reason}");
        Tracking.LogError(new InvalidOperationException("IAP init failed"));
    }

    public override void OpenIAP()
    {
        // Checks isOpen again after Initialize, because PracticeStore opens immediately.
        if (!isOpen && Initialize() && !isOpen)
            AfterReal(OpeningSeconds, () => OnOpenIAP_Call(isOpen));
        else
            OnOpenIAP_Call(isOpen);
    }

    /// <summary>Updates the prices first, because callers show them as soon as the store is open.</summary>
    protected override void OnOpenIAP_Call(bool success)
    {
        CheckExtraIAP();
        base.OnOpenIAP_Call(success);
    }

    public override void CheckExtraIAP()
    {
        if (isOpen)
            PurchaseManager.instance.SetPrices(products);
    }

    public override void BuyProductID(string productId, string stacktrace)
    {
        Tracking.Log($"The player wants to buy '{productId}' in {stacktrace}");
        if (!isOpen)
            OnPurchaseFailedIAP_Call(productId, "NotInitialized");
        else if (!products.ContainsKey(productId) || !Store.IsAvailable(productId))
            OnPurchaseFailedIAP_Call(productId, "ProductNotAvailable");
        else
            Store.Buy(productId);
    }

    /// <summary>
    /// Returns true if the store may treat the order as delivered. For a payment, that's only once a subscriber has
    /// handled it and the game has been saved to disk.
    /// </summary>
    public bool ProcessPurchase(StoreOrder order)
    {
        if (order.state == PurchaseState.Cancelled)
        {
            OnPurchaseFailedIAP_Call(order.pid, "UserCancelled");
            return true;
        }
        return order.state == PurchaseState.Purchased && OnPurchaseSucceedIAP_Call(order) && Preferences.Player.Save();
    }

    public void OnPurchaseFailed(string pid, string reason)
    {
        OnPurchaseFailedIAP_Call(pid, reason);
        if (reason == "Unknown")
            Tracking.LogError(new InvalidOperationException($"Purchase failed with reason {reason}"));
    }

    public void OnDeferredPurchase(StoreOrder order) => deferred.Enqueue(order);

    protected override void Step()
    {
        while (deferred.TryDequeue(out var order))
            OnPurchaseDeferredIAP_Call(order);
    }
}
