namespace Kettlorum.Game;

/// <summary>The way to one store. This one has nothing to sell.</summary>
public class PurchaseModule : Component
{
    /// <summary>The store was asked to open: whether it has.</summary>
    public event Action<bool>? OnOpenIAP;

    /// <summary>A purchase has failed: of what, why, and under which order.</summary>
    public event Action<string, string, string>? OnPurchaseFailedIAP;

    public virtual bool CanStore => false;

    public virtual bool IsInitialized() => false;

    /// <summary>Whether it has begun to.</summary>
    public virtual bool Initialize() => false;

    public virtual void OpenIAP() => OnOpenIAP_Call(false);

    /// <param name="productId">What the player wants to buy.</param>
    /// <param name="stacktrace">From where, for the log.</param>
    public virtual void BuyProductID(string productId, string stacktrace) => OnPurchaseFailedIAP_Call(productId, "IAPNotAavailable", "");

    protected void OnOpenIAP_Call(bool success) => OnOpenIAP?.Invoke(success);
    protected void OnPurchaseFailedIAP_Call(string product_id, string reason, string orderID) => OnPurchaseFailedIAP?.Invoke(product_id, reason, orderID);
}
