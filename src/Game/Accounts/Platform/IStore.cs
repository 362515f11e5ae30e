namespace Kettlorum.Game.Accounts;

/// <summary>
/// A store that takes real money: a platform's store or, on this machine, <see cref="PracticeStore"/>. The store itself
/// asks the player to confirm a payment. It reports each payment until the game confirms that the goods were delivered,
/// if necessary in a later session.
/// </summary>
public interface IStore
{
    /// <summary>
    /// Opens the store. The listener is called once with the result, and from then on for every payment.
    /// </summary>
    void Open(IStoreListener listener, IReadOnlyCollection<string> pids);

    /// <summary>Returns true if the product can be bought at present.</summary>
    bool IsAvailable(string pid);

    /// <summary>
    /// True if the store asks for payment in the game's own window, and covers that window until the player has
    /// answered.
    /// </summary>
    bool HasOwnWindow => false;

    /// <summary>Asks the player to pay. The listener is called with the result.</summary>
    void Buy(string pid);
}

/// <summary>Receives the callbacks of a store, always on the game's main thread.</summary>
public interface IStoreListener
{
    void OnInitialized(IReadOnlyList<StoreProduct> products);
    void OnInitializeFailed(string reason);

    /// <summary>
    /// Called when something has been paid for. Returns false to make the store report the payment again later.
    /// </summary>
    bool ProcessPurchase(StoreOrder order);

    /// <summary>Called when a purchase has ended without a payment.</summary>
    void OnPurchaseFailed(string pid, string reason);

    /// <summary>Called when the player has ordered something, but the payment isn't complete yet.</summary>
    void OnDeferredPurchase(StoreOrder order);
}

/// <param name="pid">The product's id in the store.</param>
/// <param name="title">Returns the product's name in the player's current language.</param>
/// <param name="price">The price in <paramref name="currency"/>.</param>
/// <param name="currency">The code of the player's currency, such as "EUR".</param>
/// <param name="price_text">The price as the store formats it.</param>
public sealed record StoreProduct(string pid, Func<string> title, decimal price, string currency, string price_text);

public enum PurchaseState
{
    Purchased = 0,
    Cancelled = 1,
    Refunded = 2,
    Deferred = 4,
}

/// <summary>A payment, according to the store's records.</summary>
/// <param name="pid">The product that was paid for.</param>
/// <param name="transaction_id">The store's id for the payment.</param>
/// <param name="order_id">The order number that the player sees.</param>
/// <param name="state">The goods are only delivered if this is <see cref="PurchaseState.Purchased"/>.</param>
public sealed record StoreOrder(
    string pid,
    string transaction_id,
    string order_id,
    PurchaseState state = PurchaseState.Purchased
);
