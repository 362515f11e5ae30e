namespace Kettlorum.Game;

/// <remarks>A purchase goes to the store, and its answer goes to whoever asked. So far no store delivers anything.</remarks>
public sealed partial class PurchaseManager
{
    bool is_init;
    string temp_internalPid = "";

    /// <summary>Asked by whoever waits for the store to open.</summary>
    Action<bool>? onOpenIAP;

    /// <summary>Asked by whoever waits for a purchase: whether it succeeded, and of what.</summary>
    Action<bool, string>? onPurchaseIAP;

    /// <summary>The store in use.</summary>
    public PurchaseModule mod = new();

    /// <summary>The store has opened or closed.</summary>
    public static event Action? onCanStoreChanged { add { } remove { } }

    /// <summary>Something was bought and handed over: what.</summary>
    public static event Action<string>? onPurchaseIAPSuccess { add { } remove { } }

    public bool CanStore => mod.CanStore;
    public bool IsInitialized() => mod.IsInitialized();

    public void Init()
    {
        if (is_init) return;
        is_init = true;
        mod.OnOpenIAP += _OnOpenIAP;
        mod.OnPurchaseFailedIAP += _OnPurchaseFailedIAP;
        mod.Initialize();
    }

    /// <summary>Before prices are shown. Of several who ask, the latest is answered.</summary>
    public void OpenIAP(Action<bool> onOpenIAP)
    {
        this.onOpenIAP = onOpenIAP;
        mod.OpenIAP();
    }

    /// <summary>Covers the screen until the store has answered.</summary>
    public void BuyProductID(string productId, string stacktrace, Action<bool, string>? onPurchaseIAP, string internalPid = "", Parameters? payload = null)
    {
        (this.onPurchaseIAP, temp_internalPid) = (onPurchaseIAP, internalPid);
        LoadingManager.instance.ShowLoading();
        mod.BuyProductID(productId, stacktrace);
    }

    void _OnOpenIAP(bool success)
    {
        // Whoever is told may ask again at once.
        var answer = onOpenIAP;
        onOpenIAP = null;
        answer?.Invoke(success);
    }

    void _OnPurchaseFailedIAP(string productId, string reason, string orderID)
    {
        LoadingManager.instance.HideLoading();
        var answer = onPurchaseIAP;
        onPurchaseIAP = null;
        try { answer?.Invoke(false, productId); }
        catch (Exception fault) { Log.Error($"Told that '{productId}' was not bought", fault); }
        TrackingAnalManager.Instance.RegisterIAPFailed(productId, temp_internalPid, reason);
    }
}
