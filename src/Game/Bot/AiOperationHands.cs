namespace Kettlorum.Game.Bot;

/// <summary>What one operation has in the cook's hands, and what it expects to come there or to go.</summary>
sealed class AiOperationHands
{
    /// <summary>What he holds, and since when.</summary>
    internal readonly Dictionary<string, double> inHandProducts = [];

    internal readonly List<string> addedProducts = [];
    internal readonly List<string> removedProducts = [];

    internal bool IsActive => inHandProducts.Count + addedProducts.Count + removedProducts.Count > 0;

    internal IEnumerable<string> ToThrowAway =>
        addedProducts.Concat(inHandProducts.Keys.Where(product => !removedProducts.Contains(product))).ToList();

    internal void ExpectHere(string product) => addedProducts.Add(product);

    internal void ExpectGone(string product)
    {
        if (product != "None")
            removedProducts.Add(product);
    }

    /// <summary>False when it was not for this operation.</summary>
    internal bool UpdateAdded(string product)
    {
        if (!addedProducts.Remove(product))
            return false;
        inHandProducts[product] = Time.Now;
        return true;
    }

    /// <inheritdoc cref="UpdateAdded"/>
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
