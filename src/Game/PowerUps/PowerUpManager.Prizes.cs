namespace Kettlorum.Game;

/// <remarks>Power-ups that are won.</remarks>
public sealed partial class PowerUpManager
{
    /// <summary>Nobody wins more than this of a kind at once, as long as there are others.</summary>
    const int MostOfAKind = 99;

    /// <param name="id">Which kind.</param>
    /// <param name="quantity">How many.</param>
    /// <param name="tracking_tag">Where they come from, for the books.</param>
    public readonly record struct PowerUpPrizeDTO(string id, int quantity, string tracking_tag);

    public int max_variety => powerUps.Count;
    public int max_random_stock => 10 * max_variety;

    /// <summary>A mixed bag. Kinds come in the order in which they were drawn first.</summary>
    public List<PowerUpPrizeDTO> GetRandomStock(int quantity, string tag)
    {
        List<int> drawn = [];
        var prizes = new OrderedDictionary<string, int>();
        for (var left = Math.Min(quantity, max_random_stock); left > 0; left--)
        {
            var kind = Draw(drawn);
            var id = powerUps[kind].id;
            prizes[id] = prizes.GetValueOrDefault(id) + 1;
            if (prizes[id] >= MostOfAKind) drawn.Remove(kind);
        }
        return [.. prizes.Select(prize => new PowerUpPrizeDTO(prize.Key, prize.Value, tag))];
    }

    int Draw(List<int> drawn)
    {
        if (drawn.Count >= max_variety) return drawn[Chance.Shared.Next(drawn.Count)];
        var kind = Chance.Shared.Next(max_variety);
        if (!drawn.Contains(kind)) drawn.Add(kind);
        return kind;
    }
}
