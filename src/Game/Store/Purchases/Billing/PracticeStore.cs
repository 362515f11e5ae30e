using System.Text.Json;

namespace Kettlorum.Game.Store;

/// <summary>
/// The store of this machine. It does whatever a platform's store does, but charges nothing, and its till says so (<see cref="TillWindow"/>). What
/// keeps its shelves from emptying into the player's purse is the stock of the catalogue.
/// </summary>
/// <param name="books">Payments whose goods have not been handed over yet, apart from the game's own saves.</param>
/// <remarks>
/// A real one has to show the chances of what is in the lucky bags, or to close their shelf: "iap_show_fukus" in remote.json.
/// Some countries also forbid a reward for a complete set of what luck brings for money, as the capsules' album pays it.
/// </remarks>
public sealed class PracticeStore(Preferences books) : IStore
{
    const string BooksKey = "practice store";

    /// <summary>What comes of a purchase. The player can only pay or leave; the others are for tests and the workshop.</summary>
    public enum Outcome
    {
        Paid,
        Deferred,
        Declined,
        Cancelled,
    }

    /// <param name="pid">Its name in the catalogue.</param>
    /// <param name="title">The text of its name.</param>
    /// <param name="picture">What it looks like at the till.</param>
    /// <param name="price">What a real store would charge.</param>
    internal sealed record Row(string pid, string title, string picture, decimal price);

    sealed record PriceList(string currency, Row[] products);

    readonly PriceList list = Content.Table<PriceList>("store/till.json");

    IStoreListener? listener;

    public bool AsksHere => true;

    /// <summary>What comes of it when the player pays.</summary>
    public Outcome Next { get; set; }

    public void Open(IStoreListener listener, IReadOnlyCollection<string> pids)
    {
        this.listener = listener;
        listener.OnInitialized([
            .. list
                .products.Where(product => pids.Contains(product.pid))
                .Select(product => new StoreProduct(
                    product.pid,
                    () => new Words(product.title).ToString(),
                    product.price,
                    list.currency,
                    Say(product.price)
                )),
        ]);
        // Payments that took their time are here by now.
        PayDeferred();
    }

    string Say(decimal price) => CurrencyUtils.FormatCurrency(price, list.currency, out var text) ? text : $"{price}";

    public bool IsAvailable(string pid) =>
        PurchaseManager.instance.HasStock(pid) && !Array.Exists(Orders, order => order.pid == pid);

    public void Buy(string pid)
    {
        var product =
            Array.Find(list.products, product => product.pid == pid)
            ?? throw new ArgumentException($"The till knows no '{pid}'.");
        StoreOrder? order = null;
        TillWindow.Open(product, Say, Pay, End);

        // It is in the books before the till says thank you: whoever closes the game over its thanks finds his goods the next evening.
        Outcome Pay()
        {
            if (Next is Outcome.Paid or Outcome.Deferred)
                order = NewOrder(pid, Next == Outcome.Paid ? PurchaseState.Purchased : PurchaseState.Deferred);
            return Next;
        }

        void End(Outcome outcome) => Answer(pid, outcome, order);
    }

    void Answer(string pid, Outcome outcome, StoreOrder? order)
    {
        if (order is null)
            listener!.OnPurchaseFailed(pid, outcome == Outcome.Cancelled ? "UserCancelled" : "PaymentDeclined");
        else if (order.state == PurchaseState.Purchased)
            Deliver(order);
        else
            listener!.OnDeferredPurchase(order);
    }

    /// <summary>All that the player wanted to pay is paid now.</summary>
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
        var number = books.Integer($"{BooksKey} count") + 1;
        books.Set($"{BooksKey} count", number);
        var order = new StoreOrder(pid, $"practice-{TimeUtils.GetTimerEpoch()}-{number}", $"{number}", state);
        Orders = [.. Orders, order];
        return order;
    }

    /// <summary>Safe as soon as they are set.</summary>
    StoreOrder[] Orders
    {
        get => JsonHelper.getJsonArray<StoreOrder>(books.Text(BooksKey)) ?? [];
        set
        {
            books.Set(BooksKey, JsonSerializer.Serialize(value));
            books.Save();
        }
    }
}
