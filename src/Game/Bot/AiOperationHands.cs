namespace Kettlorum.Game.Bot;

/// <summary>
/// The products that the cook holds for one operation, and those that its last taps should have added or removed.
/// </summary>
sealed class AiOperationHands
{
    /// <summary>Each product that the cook holds for the operation, and when it was picked up, in game time.</summary>
    internal readonly Dictionary<string, double> inHandProducts = [];

    internal readonly List<string> addedProducts = [];
    internal readonly List<string> removedProducts = [];

    internal bool IsActive => inHandProducts.Count + addedProducts.Count + removedProducts.Count > 0;

    internal IEnumerable<string> ToThrowAway =>
        addedProducts.Concat(inHandProducts.Keys.Where(product => !removedProducts.Contains(product))).ToList();

    internal void ExpectAdded(string product) => addedProducts.Add(product);

    internal void ExpectRemoved(string product)
    {
        if (product != "None")
            removedProducts.Add(product);
    }

    /// <summary>
    /// Called when the cook has picked something up. Returns false if this operation didn't expect it.
    /// </summary>
    internal bool UpdateAdded(string product)
    {
        if (!addedProducts.Remove(product))
            return false;
        inHandProducts[product] = Time.Now;
        return true;
    }

    /// <summary>
    /// Called when the cook has put something down. Returns false if this operation didn't expect it.
    /// </summary>
    internal bool UpdateRemoved(string product)
    {
        if (!removedProducts.Remove(product))
            return false;
        inHandProducts.Remove(product);
        return true;
    }

    internal void ForceRemove(string product)
    {
        addedProducts.Remove(product);
        removedProducts.Remove(product);
        inHandProducts.Remove(product);
    }
}
