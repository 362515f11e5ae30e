namespace Kettlorum.Game.Core;

/// <summary>
/// Makes up a random prize of many small items, such as spices, from the kinds that the player has room for.
/// </summary>
static class RandomAssortment
{
    /// <param name="quantity">The number of items, all kinds together.</param>
    /// <param name="room">
    /// How many more items of each kind the player can hold. Once all kinds are full, any kind can be drawn.
    /// </param>
    /// <returns>
    /// How many items of which kind, in the order in which the kinds were first drawn. A kind is an index into
    /// <paramref name="room"/>.
    /// </returns>
    internal static IReadOnlyDictionary<int, int> Fill(int quantity, IEnumerable<int> room)
    {
        var counts = new OrderedDictionary<int, int>();
        var remaining = room.ToArray();
        for (; quantity > 0; quantity--)
        {
            int[] available = [.. Enumerable.Range(0, remaining.Length).Where(kind => remaining[kind] > 0)];
            var kind =
                available.Length > 0
                    ? available[Chance.Shared.Next(available.Length)]
                    : Chance.Shared.Next(remaining.Length);
            remaining[kind]--;
            counts[kind] = counts.GetValueOrDefault(kind) + 1;
        }
        return counts;
    }
}
