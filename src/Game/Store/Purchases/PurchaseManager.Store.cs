namespace Kettlorum.Game.Store;

/// <remarks>
/// A purchase goes to the store, and its answer to whoever asked. Answers may come late, twice, for something else, or when nobody waits any more:
/// what was paid is handed over once, here or later, and what covered the screen goes with each answer.
/// </remarks>
public sealed partial class PurchaseManager
{
    const float DeferredSeconds = 4.5f;

    /// <summary>A store may keep silent for so long: the player has yet to find his purse.</summary>
    const float SilentSeconds = 2 * Patience.UsualSeconds;

    /// <param name="pid">What is being bought.</param>
    /// <param name="answer">Told whether it was, and what.</param>
    /// <param name="internalPid">What exactly, for the books.</param>
    /// <param name="cover">Uncovers the screen if the store never answers. Null for a till in the game's own window, which covers it itself.</param>
    sealed record Pending(string pid, Action<bool, string>? answer, string internalPid, DelayedCall? cover);

    /// <summary>Purchases that the store has not answered yet, the oldest first.</summary>
    readonly List<Pending> pending = [];

    bool is_init;

    /// <summary>Told when the store has opened.</summary>
    Action<bool>? onOpenIAP;

    /// <summary>The store in use.</summary>
    public PurchaseModule mod = null!;

    /// <summary>The store has opened or closed.</summary>
    public static event Action? onCanStoreChanged
    {
        add { }
        remove { }
    }

    /// <summary>Something was paid for: what. Comes before its prizes are shown.</summary>
    public static event Action<string>? onPurchaseIAPSuccess;

    public bool CanStore => mod.CanStore;

    public bool IsInitialized() => mod.IsInitialized();

    /// <summary>The start-up opens the store. Whoever needs it earlier does so himself.</summary>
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

    /// <summary>Before prices are shown. Of several who ask, the latest sees the store; for the others it stays closed.</summary>
    public void OpenIAP(Action<bool> onOpenIAP)
    {
        Init();
        var earlier = this.onOpenIAP;
        this.onOpenIAP = onOpenIAP;
        // He opens nothing, but takes away what he has covered the screen with.
        earlier?.Invoke(false);
        mod.OpenIAP();
    }

    void _OnOpenIAP(bool success)
    {
        // Whoever is told may ask again at once.
        var answer = onOpenIAP;
        onOpenIAP = null;
        answer?.Invoke(success);
    }

    /// <summary>Offers from afar have changed.</summary>
    public void CheckExtraIAP() => mod.CheckExtraIAP();

    /// <summary>Lets the player buy something. The screen is covered until the store has answered.</summary>
    /// <param name="productId">What.</param>
    /// <param name="stacktrace">From where, for the log.</param>
    /// <param name="onPurchaseIAP">Told whether he has it, and what: at once when he has not, else when he has seen his prizes.</param>
    /// <param name="internalPid">What exactly, for the books.</param>
    /// <param name="payload">Which of several things that the store sells by one name. It is remembered until the goods are handed over.</param>
    public void BuyProductID(
        string productId,
        string stacktrace,
        Action<bool, string>? onPurchaseIAP,
        string internalPid = "",
        Parameters? payload = null
    )
    {
        // What he has chosen is not forgotten: if he has paid, his goods follow as those of a slow payment.
        var cover = OutsideWorld.Now.Store.AsksHere
            ? null
            : AfterReal(SilentSeconds, () => Tell(EndPending(productId), success: false));
        pending.Add(new(productId, onPurchaseIAP, internalPid, cover));
        if (cover is not null)
            LoadingManager.instance.ShowLoading();
        PurchaseDemandManager.instance.NotePayload(productId, payload);
        mod.BuyProductID(productId, stacktrace);
    }

    /// <summary>The store has answered. Null when nobody waits for this.</summary>
    Pending? EndPending(string productId)
    {
        if (pending.Find(purchase => purchase.pid == productId) is not { } purchase)
            return null;
        pending.Remove(purchase);
        if (purchase.cover is { } cover)
        {
            cover.Cancel();
            LoadingManager.instance.HideLoading();
        }
        return purchase;
    }

    static void Tell(Pending? purchase, bool success)
    {
        if (purchase?.answer is { } answer)
            ((Action)(() => answer(success, purchase.pid))).TellEach();
    }

    void _OnPurchaseFailedIAP(string productId, string reason)
    {
        var purchase = EndPending(productId);
        PurchaseDemandManager.instance.NotePayload(productId, null);
        Tell(purchase, success: false);
        TrackingAnalManager.Instance.RegisterIAPFailed(productId, purchase?.internalPid ?? "", reason);
    }

    void _OnPurchaseDeferredIAP(StoreOrder order)
    {
        var purchase = EndPending(order.pid);
        LoadingManager.instance.ShowToast("iap_defer_msg", DeferredSeconds);
        PurchaseDemandManager.instance.GetPayload(order);
        Tell(purchase, success: false);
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
        onPurchaseIAPSuccess.TellEach(order.pid);
        Show(bundle, () => Tell(purchase, is_redeem));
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
