namespace Kettlorum.Game.Bot;

/// <summary>Keeps track of which operation each product in the cook's hands belongs to.</summary>
sealed class AiHandsManager(AiBrain brain, OmniPlayerAI omniPlayer)
{
    /// <summary>The ids of the products that the cook holds, from the first hand to the last.</summary>
    List<string> Held =>
        omniPlayer.Cook is { } cook ? cook.Carry.PeekCarries().ConvertAll(static hand => hand.Product!.Id) : [];

    internal int OccupiedHands => Held.Count;

    internal void OnGrabProduct(string product) =>
        brain.pendingOperations.Exists(operation => operation.hands.UpdateAdded(product));

    /// <summary>
    /// Called when the cook has put something down. Returns the operation that expected it, or null if none did.
    /// </summary>
    internal AiOperation? OnUngrabProduct(string product) =>
        brain.pendingOperations.Find(operation => operation.hands.UpdateRemoved(product));

    /// <summary>
    /// The operations whose products the cook holds, starting with the one whose product was picked up last.
    /// </summary>
    internal List<AiOperation> GetActiveHandOperations() =>
        [
            .. brain
                .pendingOperations.Where(static operation => operation.hands.inHandProducts.Count > 0)
                .OrderByDescending(static operation => operation.hands.inHandProducts.Values.Max()),
        ];

    /// <summary>Finds the operation that has cooked this dish for this guest, if the cook holds the dish.</summary>
    internal AiOperation? GetOperationByFinalProductInHand(string product, CustomerConsumer guest) =>
        brain.pendingOperations.Find(operation =>
            operation.customer == guest
            && operation.FinalProduct == product
            && operation.hands.inHandProducts.ContainsKey(product)
        );
}
