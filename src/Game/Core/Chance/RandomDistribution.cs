namespace Kettlorum.Game.Core;

/// <summary>
/// Draws one of several results, each with its own chance. If the chances add up to less than 1, the first result gets
/// the rest.
/// </summary>
public sealed class RandomDistribution
{
    readonly List<float> acum = [];
    readonly List<string> results = [];
    float acum_chance;

    public void Add(string result, float pb)
    {
        acum_chance += pb;
        acum.Add(acum_chance);
        results.Add(result);
    }

    /// <summary>Draws a result. The same seed always gives the same one.</summary>
    public string GetRandom(int? seed = null)
    {
        var roll = (seed is { } value ? new Random(value) : Chance.Shared).NextFloat();
        return results[Math.Max(0, acum.FindIndex(threshold => threshold >= roll))];
    }

    /// <summary>Draws the rarity of a prize. The lowest rarity, white, is never drawn.</summary>
    /// <typeparam name="T">
    /// The enum of the rarity. Dances, clothes and keychains each have their own, whose values are named after the same
    /// colours.
    /// </typeparam>
    /// <param name="seed">
    /// The seed that the prize itself is drawn with. The rarity is drawn with another seed, which is derived from this
    /// one. If both used the same seed, some prizes could never be won, such as the last green ones.
    /// </param>
    internal static T DrawRarity<T>(float green, float blue, float purple, float orange, int? seed)
        where T : struct, Enum
    {
        var distribution = new RandomDistribution();
        foreach (
            var (colour, chance) in new[] { ("Green", green), ("Blue", blue), ("Purple", purple), ("Orange", orange) }
        )
            distribution.Add(colour, chance);
        return Enum.Parse<T>(distribution.GetRandom(seed is { } value ? new Random(value).Next() : null));
    }
}
