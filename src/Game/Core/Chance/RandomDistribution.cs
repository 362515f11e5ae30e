namespace Kettlorum.Game;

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
}
