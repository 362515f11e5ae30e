namespace Kettlorum.Game.Accounts;

/// <summary>
/// Where things are sold for money: a platform's store or, on this machine, <see cref="PracticeStore"/>. It asks the player itself whether he
/// wants to pay. What was paid it tells of until it has heard that the goods were handed over, on another evening if need be.
/// </summary>
public interface IStore
{
    /// <summary>Opens it. The listener hears once whether it is open, and from then on of every payment.</summary>
    void Open(IStoreListener listener, IReadOnlyCollection<string> pids);

    /// <summary>Whether it sells this now.</summary>
    bool IsAvailable(string pid);

    /// <summary>It asks for the money in the game's own window, and covers all else meanwhile.</summary>
    bool AsksHere => false;

    /// <summary>Asks the player to pay. The listener hears what came of it.</summary>
    void Buy(string pid);
}

/// <summary>Hears what a store has to tell, always on the game's own thread.</summary>
public interface IStoreListener
{
    void OnInitialized(IReadOnlyList<StoreProduct> products);
    void OnInitializeFailed(string reason);

    /// <summary>Something is paid for. False: the store shall tell of it again.</summary>
    bool ProcessPurchase(StoreOrder order);

    /// <summary>Nothing was paid.</summary>
    void OnPurchaseFailed(string pid, string reason);

    /// <summary>The player wants it, but his payment takes its time.</summary>
    void OnDeferredPurchase(StoreOrder order);
}

/// <param name="pid">Its name in the store.</param>
/// <param name="title">Its name for the player, in the language that he has chosen by then.</param>
/// <param name="price">In his currency.</param>
/// <param name="currency">Which one: "EUR".</param>
/// <param name="price_text">As the store writes it.</param>
public sealed record StoreProduct(string pid, Func<string> title, decimal price, string currency, string price_text);

public enum PurchaseState
{
    Purchased = 0,
    Cancelled = 1,
    Refunded = 2,
    Deferred = 4,
}

/// <summary>One payment, as the store has it in its books.</summary>
/// <param name="pid">For what.</param>
/// <param name="transaction_id">By which the store knows the payment.</param>
/// <param name="order_id">By which the player does.</param>
/// <param name="state">Only what is paid is handed over.</param>
public sealed record StoreOrder(
    string pid,
    string transaction_id,
    string order_id,
    PurchaseState state = PurchaseState.Purchased
);
