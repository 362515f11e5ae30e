namespace Kettlorum.Game.Core;

/// <summary>A surprise of many small things, of all kinds that the player has room for.</summary>
static class MixedBag
{
    /// <param name="quantity">Of all kinds together.</param>
    /// <param name="room">How many more of each kind he can hold. Only when all are full does any come.</param>
    /// <returns>How much of which, in the order in which they came into the bag.</returns>
    internal static IReadOnlyDictionary<int, int> Fill(int quantity, IEnumerable<int> room)
    {
        var bag = new OrderedDictionary<int, int>();
        var left = room.ToArray();
        for (; quantity > 0; quantity--)
        {
            int[] open = [.. Enumerable.Range(0, left.Length).Where(kind => left[kind] > 0)];
            var kind = open.Length > 0 ? open[Chance.Shared.Next(open.Length)] : Chance.Shared.Next(left.Length);
            left[kind]--;
            bag[kind] = bag.GetValueOrDefault(kind) + 1;
        }
        return bag;
    }
}
