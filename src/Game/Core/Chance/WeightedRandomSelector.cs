namespace Kettlorum.Game.Core;

/// <summary>Picks elements of a list, heavy ones more often.</summary>
public sealed class WeightedRandomSelector<T>
{
    readonly IReadOnlyList<T> og_values;
    readonly Func<T, float> weightGetter;
    readonly List<T> values = [];
    float weightSum;

    public WeightedRandomSelector(IReadOnlyList<T> og_values, Func<T, float> weightGetter)
    {
        this.og_values = og_values;
        this.weightGetter = weightGetter;
        Regenerate();
    }

    /// <param name="count">How many to pick.</param>
    /// <param name="try_avoid_dupes">What was picked stays out, in later calls too, until nothing is left.</param>
    /// <param name="rand">The generator to draw with.</param>
    public T[] Select(int count, bool try_avoid_dupes = true, Random? rand = null)
    {
        rand ??= Chance.Shared;
        var picked = new T[count];
        for (var i = 0; i < count; i++)
        {
            if (values.Count == 0)
                Regenerate();
            var at = PositionAt(rand.NextFloat() * weightSum);
            picked[i] = values[at];
            if (!try_avoid_dupes)
                continue;
            values.RemoveAt(at);
            weightSum -= weightGetter(picked[i]);
        }
        return picked;
    }

    int PositionAt(float target)
    {
        var sum = 0f;
        for (var i = 0; i < values.Count; i++)
            if ((sum += weightGetter(values[i])) >= target)
                return i;
        // Sums of reals are a hair off: the heaviest draw belongs to the last.
        return values.Count - 1;
    }

    void Regenerate()
    {
        values.AddRange(og_values);
        weightSum = 0;
        foreach (var value in values)
            weightSum += weightGetter(value);
    }
}
