namespace Kettlorum.Game.Bot;

/// <summary>Knows for which operation each dish is that the bot's cook holds.</summary>
sealed class AiHandsManager(AiBrain brain, OmniPlayerAI omniPlayer)
{
    /// <summary>What he holds, from the first hand to the last.</summary>
    List<string> Held =>
        omniPlayer.Cook is { } cook ? cook.Carry.PeekCarries().ConvertAll(static place => place.Product!.Id) : [];

    internal int OccupiedHands => Held.Count;

    internal void OnGrabProduct(string product) =>
        brain.pendingOperations.Exists(operation => operation.hands.UpdateAdded(product));

    /// <summary>Null when nobody expected it.</summary>
    internal AiOperation? OnUngrabProduct(string product) =>
        brain.pendingOperations.Find(operation => operation.hands.UpdateRemoved(product));

    /// <summary>What the cook holds is for these. First whose dish was taken up last.</summary>
    internal List<AiOperation> GetActiveHandOperations() =>
        [
            .. brain
                .pendingOperations.Where(static operation => operation.hands.inHandProducts.Count > 0)
                .OrderByDescending(static operation => operation.hands.inHandProducts.Values.Max()),
        ];

    /// <summary>The guest's own dish, ready and in a hand.</summary>
    internal AiOperation? GetOperationByFinalProductInHand(string product, CustomerConsumer guest) =>
        brain.pendingOperations.Find(operation =>
            operation.customer == guest
            && operation.FinalProduct == product
            && operation.hands.inHandProducts.ContainsKey(product)
        );
}
