namespace Kettlorum.Game.Store;

/// <summary>The connection to a store. This base class represents a store that sells nothing.</summary>
public class PurchaseModule : Component
{
    /// <summary>Raised after <see cref="OpenIAP"/>, with true if the store is open.</summary>
    public event Action<bool>? OnOpenIAP;

    /// <summary>Raised when a purchase has failed, with the product's id and the reason.</summary>
    public event Action<string, string>? OnPurchaseFailedIAP;

    /// <summary>Raised when the player has ordered something, but the payment will only arrive later.</summary>
    public event Action<StoreOrder>? OnPurchaseDeferredIAP;

    /// <summary>Raised when a payment has arrived.</summary>
    public event Action<StoreOrder>? OnPurchaseSucceedIAP;

    public virtual bool CanStore => false;

    public virtual bool IsInitialized() => false;

    /// <summary>
    /// Starts to open the store. Returns false if it is open already, is being opened, or can't be reached.
    /// </summary>
    public virtual bool Initialize() => false;

    public virtual void OpenIAP() => OnOpenIAP_Call(false);

    /// <summary>Updates the prices. Call this when the extra offers have changed.</summary>
    public virtual void CheckExtraIAP() { }

    /// <param name="stacktrace">Where in the game the product was bought, for the log.</param>
    public virtual void BuyProductID(string productId, string stacktrace) =>
        OnPurchaseFailedIAP_Call(productId, "IAPNotAavailable");

    protected virtual void OnOpenIAP_Call(bool success) => OnOpenIAP?.Invoke(success);

    protected void OnPurchaseFailedIAP_Call(string product_id, string reason) =>
        OnPurchaseFailedIAP?.Invoke(product_id, reason);

    protected void OnPurchaseDeferredIAP_Call(StoreOrder order) => OnPurchaseDeferredIAP?.Invoke(order);

    /// <returns>True if the event has any subscribers.</returns>
    protected bool OnPurchaseSucceedIAP_Call(StoreOrder order)
    {
        OnPurchaseSucceedIAP?.Invoke(order);
        return OnPurchaseSucceedIAP is not null;
    }
}
