namespace Kettlorum.Game.Core;

/// <summary>Picks random elements of a list. The greater an element's weight, the more often it's picked.</summary>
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

    /// <param name="count">How many elements to pick.</param>
    /// <param name="try_avoid_dupes">
    /// If true, what has been picked isn't picked again, not even by later calls, until nothing else is left.
    /// </param>
    /// <param name="rand">The generator to draw with, or null for the shared one.</param>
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
        // Rounding errors can leave the sum just below the target. In that case, the last element is picked.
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
