namespace Kettlorum.Game.Store;

/// <summary>The way to one store. This one has nothing to sell.</summary>
public class PurchaseModule : Component
{
    /// <summary>The store was asked to open: whether it has.</summary>
    public event Action<bool>? OnOpenIAP;

    /// <summary>A purchase has failed: of what, and why.</summary>
    public event Action<string, string>? OnPurchaseFailedIAP;

    /// <summary>A purchase waits for its payment.</summary>
    public event Action<StoreOrder>? OnPurchaseDeferredIAP;

    /// <summary>Something is paid for.</summary>
    public event Action<StoreOrder>? OnPurchaseSucceedIAP;

    public virtual bool CanStore => false;

    public virtual bool IsInitialized() => false;

    /// <summary>Whether it has begun to.</summary>
    public virtual bool Initialize() => false;

    public virtual void OpenIAP() => OnOpenIAP_Call(false);

    /// <summary>Offers from afar have changed: they have prices, too.</summary>
    public virtual void CheckExtraIAP() { }

    /// <param name="productId">What the player wants to buy.</param>
    /// <param name="stacktrace">From where, for the log.</param>
    public virtual void BuyProductID(string productId, string stacktrace) =>
        OnPurchaseFailedIAP_Call(productId, "IAPNotAavailable");

    protected virtual void OnOpenIAP_Call(bool success) => OnOpenIAP?.Invoke(success);

    protected void OnPurchaseFailedIAP_Call(string product_id, string reason) =>
        OnPurchaseFailedIAP?.Invoke(product_id, reason);

    protected void OnPurchaseDeferredIAP_Call(StoreOrder order) => OnPurchaseDeferredIAP?.Invoke(order);

    /// <returns>Whether anybody has heard.</returns>
    protected bool OnPurchaseSucceedIAP_Call(StoreOrder order)
    {
        OnPurchaseSucceedIAP?.Invoke(order);
        return OnPurchaseSucceedIAP is not null;
    }
}
