namespace Kettlorum.Game.Store;

/// <remarks>
/// This file sends purchases to the store and passes its answers on to the callers. An answer may come late, twice, or
/// for a product that the player isn't buying now. Even so, paid goods are handed over exactly once, and the loading
/// screen always disappears.
/// </remarks>
public sealed partial class PurchaseManager
{
    const float DeferredSeconds = 4.5f;

    /// <summary>
    /// How long to wait for the store's answer. Longer than usual, because the player may still have to find their
    /// wallet.
    /// </summary>
    const float AnswerTimeoutSeconds = 2 * ServiceTimeout.UsualSeconds;

    /// <param name="pid">The id of the product that is being bought.</param>
    /// <param name="callback">Called with true if the player has got the product, and with its id.</param>
    /// <param name="internalPid">The exact variant of the product, for analytics.</param>
    /// <param name="timeout">
    /// Removes the loading screen if the store never answers. Null for a store whose own window covers the screen.
    /// </param>
    sealed record Pending(string pid, Action<bool, string>? callback, string internalPid, DelayedCall? timeout);

    /// <summary>Purchases that the store has not answered yet, the oldest first.</summary>
    readonly List<Pending> pending = [];

    bool is_init;

    /// <summary>The callback of the latest <see cref="OpenIAP"/>. Null once it has been called.</summary>
    Action<bool>? onOpenIAP;

    /// <summary>The connection to the store in use.</summary>
    public PurchaseModule mod = null!;

    /// <summary>Never raised, because <see cref="CanStore"/> never changes.</summary>
    public static event Action? onCanStoreChanged
    {
        add { }
        remove { }
    }

    /// <summary>Raised with the id of a product that has been paid for, before its prizes are shown.</summary>
    public static event Action<string>? onPurchaseIAPSuccess;

    public bool CanStore => mod.CanStore;

    public bool IsInitialized() => mod.IsInitialized();

    /// <summary>Connects to the store. Called at start-up, or by <see cref="OpenIAP"/> if that comes first.</summary>
    public void Init()
    {
        if (is_init)
            return;
        is_init = true;
        mod.OnOpenIAP += _OnOpenIAP;
        mod.OnPurchaseFailedIAP += _OnPurchaseFailedIAP;
        mod.OnPurchaseDeferredIAP += _OnPurchaseDeferredIAP;
        mod.OnPurchaseSucceedIAP += _OnPurchaseSucceedIAP;
        mod.Initialize();
    }

    /// <summary>
    /// Opens the store. Call this before you show prices. If several callers are waiting, only the latest gets the real
    /// answer. The others get false.
    /// </summary>
    public void OpenIAP(Action<bool> onOpenIAP)
    {
        Init();
        var previous = this.onOpenIAP;
        this.onOpenIAP = onOpenIAP;
        // The earlier caller must be answered as well, to remove its loading screen.
        previous?.Invoke(false);
        mod.OpenIAP();
    }

    void _OnOpenIAP(bool success)
    {
        // Cleared before the call, because the callback may open the store again.
        var callback = onOpenIAP;
        onOpenIAP = null;
        callback?.Invoke(success);
    }

    /// <summary>Updates the prices. Call this when the extra offers have changed.</summary>
    public void CheckExtraIAP() => mod.CheckExtraIAP();

    /// <summary>Lets the player buy a product. The screen is covered until the store has answered.</summary>
    /// <param name="productId">The product's id in the store.</param>
    /// <param name="stacktrace">Where in the game the product was bought, for the log.</param>
    /// <param name="onPurchaseIAP">
    /// Called with the product's id, and with false if the purchase has failed, or with true after the player has seen
    /// the prizes.
    /// </param>
    /// <param name="internalPid">The exact variant of the product, for analytics.</param>
    /// <param name="payload">
    /// The player's choice, if the store sells several variants under one id. Saved until the goods are handed over.
    /// </param>
    public void BuyProductID(
        string productId,
        string stacktrace,
        Action<bool, string>? onPurchaseIAP,
        string internalPid = "",
        Parameters? payload = null
    )
    {
        // After a timeout, the payload stays saved. If the player has paid after all, the goods are handed over as for
        // any late payment.
        var timeout = ExternalServices.Current.Store.HasOwnWindow
            ? null
            : AfterReal(AnswerTimeoutSeconds, () => InvokeCallback(EndPending(productId), success: false));
        pending.Add(new(productId, onPurchaseIAP, internalPid, timeout));
        if (timeout is not null)
            LoadingManager.instance.ShowLoading();
        PurchaseDemandManager.instance.SavePayload(productId, payload);
        mod.BuyProductID(productId, stacktrace);
    }

    /// <summary>
    /// Ends a pending purchase and removes its loading screen. Returns null if no purchase of this product is pending.
    /// </summary>
    Pending? EndPending(string productId)
    {
        if (pending.Find(purchase => purchase.pid == productId) is not { } purchase)
            return null;
        pending.Remove(purchase);
        if (purchase.timeout is { } timeout)
        {
            timeout.Cancel();
            LoadingManager.instance.HideLoading();
        }
        return purchase;
    }

    static void InvokeCallback(Pending? purchase, bool success)
    {
        if (purchase?.callback is { } callback)
            ((Action)(() => callback(success, purchase.pid))).Raise();
    }

    void _OnPurchaseFailedIAP(string productId, string reason)
    {
        var purchase = EndPending(productId);
        PurchaseDemandManager.instance.SavePayload(productId, null);
        InvokeCallback(purchase, success: false);
        TrackingAnalManager.Instance.RegisterIAPFailed(productId, purchase?.internalPid ?? "", reason);
    }

    void _OnPurchaseDeferredIAP(StoreOrder order)
    {
        var purchase = EndPending(order.pid);
        LoadingManager.instance.ShowToast("iap_defer_msg", DeferredSeconds);
        PurchaseDemandManager.instance.GetPayload(order);
        InvokeCallback(purchase, success: false);
        SaveManager.instance.Save(saveCloud: true, "purchase-man");
    }

    void _OnPurchaseSucceedIAP(StoreOrder order)
    {
        var demand = PurchaseDemandManager.instance;
        if (demand.IsKnown(order))
            return;
        var purchase = EndPending(order.pid);
        var bundle = new PopupClaimPrizeDTO();
        var is_redeem = CanRedeemRightNow() && TryRedeem(order, bundle);
        if (!is_redeem)
            demand.RegisterFailedRedeem(order);
        var price = PriceInDollars(order.pid);
        demand.RegisterRecord(
            order.pid,
            Catalogue.FirstOrDefault(product => product.pid == order.pid)?.value ?? 0,
            (float)price
        );
        SaveManager.instance.Save(saveCloud: true, "purchase-man");
        onPurchaseIAPSuccess.Raise(order.pid);
        Show(bundle, () => InvokeCallback(purchase, is_redeem));
        TrackingAnalManager.Instance.RegisterIAPConsumed(
            new(order.pid, order.order_id, order.transaction_id, (double)price, is_redeem)
        );
    }

    decimal PriceInDollars(string productId) =>
        Catalogue.FirstOrDefault(product => product.pid == productId) is { } product
            ? CurrencyUtils.ToUSD(product.Price, product.PriceCode, 0)
            : 0;

    static void Show(PopupClaimPrizeDTO bundle, Action onClaim)
    {
        if (bundle.loc_title.Length == 0)
            bundle.loc_title = "iap_yourp_title";
        if (bundle.GeneralPopupId == PopupId.ClaimPrize)
            bundle.ChestType = PopupClaimPrize.ChestType.PaperBag;
        PopupClaimPrize.CreateSequence(bundle, onClaim);
    }
}
