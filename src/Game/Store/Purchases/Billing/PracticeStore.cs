using System.Text.Json;

namespace Kettlorum.Game.Store;

/// <summary>
/// The local stand-in for a platform's store. It does everything such a store does, except that it charges nothing, and
/// its checkout says so (<see cref="CheckoutWindow"/>). Only the stock limits in the catalogue keep players from taking
/// as much as they like.
/// </summary>
/// <param name="records">
/// Where orders are kept until they are delivered. It is separate from the game's own saves.
/// </param>
/// <remarks>
/// A real store has to publish the odds of the lucky bags, or hide the bags by setting "iap_show_fukus" to 0 in
/// remote.json. Some countries also forbid rewards for completing a set of paid random items. The album of the capsule
/// machine gives such a reward.
/// </remarks>
public sealed class PracticeStore(Preferences records) : IStore
{
    const string RecordsKey = "practice store";

    /// <summary>
    /// The result of a purchase. Players can only cause Paid and Cancelled; the other two are for tests and the picture
    /// book.
    /// </summary>
    public enum Outcome
    {
        Paid,
        Deferred,
        Declined,
        Cancelled,
    }

    /// <param name="pid">The product's id in the catalogue.</param>
    /// <param name="title">The text id of the product's name.</param>
    /// <param name="picture">The picture of the product at the checkout.</param>
    /// <param name="price">What a real store would charge.</param>
    internal sealed record PricedProduct(string pid, string title, string picture, decimal price);

    sealed record PriceList(string currency, PricedProduct[] products);

    readonly PriceList priceList = Content.Table<PriceList>("store/till.json");

    IStoreListener? listener;

    public bool HasOwnWindow => true;

    /// <summary>The outcome when the player accepts the price at the checkout.</summary>
    public Outcome Next { get; set; }

    public void Open(IStoreListener listener, IReadOnlyCollection<string> pids)
    {
        this.listener = listener;
        listener.OnInitialized([
            .. priceList
                .products.Where(product => pids.Contains(product.pid))
                .Select(product => new StoreProduct(
                    product.pid,
                    () => new Words(product.title).ToString(),
                    product.price,
                    priceList.currency,
                    FormatPrice(product.price)
                )),
        ]);
        // Deferred payments count as received the next time the store opens.
        PayDeferred();
    }

    string FormatPrice(decimal price) =>
        CurrencyUtils.FormatCurrency(price, priceList.currency, out var text) ? text : $"{price}";

    public bool IsAvailable(string pid) =>
        PurchaseManager.instance.HasStock(pid) && !Array.Exists(Orders, order => order.pid == pid);

    public void Buy(string pid)
    {
        var product =
            Array.Find(priceList.products, product => product.pid == pid)
            ?? throw new ArgumentException($"No product '{pid}' in content/store/till.json, so it can't be bought.");
        StoreOrder? order = null;
        CheckoutWindow.Open(product, FormatPrice, Pay, End);

        // The order is saved before the checkout thanks the player, so a player who quits at that moment gets the goods
        // at the next start.
        Outcome Pay()
        {
            if (Next is Outcome.Paid or Outcome.Deferred)
                order = NewOrder(pid, Next == Outcome.Paid ? PurchaseState.Purchased : PurchaseState.Deferred);
            return Next;
        }

        void End(Outcome outcome) => ReportResult(pid, outcome, order);
    }

    void ReportResult(string pid, Outcome outcome, StoreOrder? order)
    {
        if (order is null)
            listener!.OnPurchaseFailed(pid, outcome == Outcome.Cancelled ? "UserCancelled" : "PaymentDeclined");
        else if (order.state == PurchaseState.Purchased)
            Deliver(order);
        else
            listener!.OnDeferredPurchase(order);
    }

    /// <summary>Treats all undelivered orders as paid, and delivers them.</summary>
    public void PayDeferred()
    {
        foreach (var order in Orders)
            Deliver(order with { state = PurchaseState.Purchased });
    }

    void Deliver(StoreOrder order)
    {
        if (listener!.ProcessPurchase(order))
            Orders = [.. Orders.Where(other => other.transaction_id != order.transaction_id)];
    }

    StoreOrder NewOrder(string pid, PurchaseState state)
    {
        var number = records.Integer($"{RecordsKey} count") + 1;
        records.Set($"{RecordsKey} count", number);
        var order = new StoreOrder(pid, $"practice-{TimeUtils.GetTimerEpoch()}-{number}", $"{number}", state);
        Orders = [.. Orders, order];
        return order;
    }

    /// <summary>The orders that have not been delivered yet. Setting them writes them to disk immediately.</summary>
    StoreOrder[] Orders
    {
        get => JsonHelper.getJsonArray<StoreOrder>(records.Text(RecordsKey)) ?? [];
        set
        {
            records.Set(RecordsKey, JsonSerializer.Serialize(value));
            records.Save();
        }
    }
}
