namespace Kettlorum.Game.Core;

/// <summary>
/// One of several results, each with its own chance. What the chances leave of 1 falls to the first.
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

    /// <summary>The same seed always gives the same result.</summary>
    public string GetRandom(int? seed = null)
    {
        var draw = (seed is { } own ? new Random(own) : Chance.Shared).NextFloat();
        return results[Math.Max(0, acum.FindIndex(up => up >= draw))];
    }

    /// <summary>How rare a prize is. Nobody wins white ones.</summary>
    /// <typeparam name="T">Dances, clothes and keychains have colours of their own, by the same names.</typeparam>
    /// <param name="seed">That of the prize itself. Both draws from one number would leave some prizes out: the last of the green ones, say.</param>
    internal static T DrawRarity<T>(float green, float blue, float purple, float orange, int? seed)
        where T : struct, Enum
    {
        var draw = new RandomDistribution();
        foreach (
            var (colour, chance) in new[] { ("Green", green), ("Blue", blue), ("Purple", purple), ("Orange", orange) }
        )
            draw.Add(colour, chance);
        return Enum.Parse<T>(draw.GetRandom(seed is { } own ? new Random(own).Next() : null));
    }
}
