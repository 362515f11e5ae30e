namespace Kettlorum.Game;

/// <summary>A surprise of many small things. It takes any kind until there are enough of them in the bag, and then more of those.</summary>
static class MixedBag
{
    /// <summary>Nobody gets more than this of a kind, as long as there are others.</summary>
    const int MostOfAKind = 99;

    /// <param name="quantity">Of all kinds together.</param>
    /// <param name="kinds">How many there are to choose from.</param>
    /// <param name="variety">How many of those are enough.</param>
    /// <returns>How much of which, in the order in which they came into the bag.</returns>
    internal static IReadOnlyDictionary<int, int> Fill(int quantity, int kinds, int variety)
    {
        var (bag, pool) = (new OrderedDictionary<int, int>(), new HashSet<int>());
        for (; quantity > 0; quantity--)
        {
            var kind = pool.Count < variety ? Chance.Shared.Next(kinds) : pool.ElementAt(Chance.Shared.Next(pool.Count));
            pool.Add(kind);
            bag[kind] = bag.GetValueOrDefault(kind) + 1;
            if (bag[kind] >= MostOfAKind) pool.Remove(kind);
        }
        return bag;
    }
}
