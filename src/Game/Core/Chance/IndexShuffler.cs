namespace Kettlorum.Game.Core;

/// <summary>
/// Draws the numbers below <paramref name="size"/> in random order, each of them once. Drawn numbers are moved to the
/// end of the array, so the first one drawn is its last element.
/// </summary>
public sealed class IndexShuffler(int size, Random? rng = null)
{
    readonly int[] indices = [.. Enumerable.Range(0, size)];
    readonly Random rng = rng ?? Chance.Shared;

    /// <summary>How many numbers haven't been drawn yet.</summary>
    public int Remaining { get; private set; } = size;

    public int this[int i] => indices[i];

    public void Shuffle(int n)
    {
        for (; n > 0; n--)
            Draw();
    }

    /// <summary>Draws a number. Once all have been drawn, they can all be drawn again.</summary>
    public int ShuffleWrap()
    {
        if (Remaining == 0)
            Remaining = indices.Length;
        return Draw();
    }

    int Draw()
    {
        var drawn = rng.Next(Remaining--);
        (indices[drawn], indices[Remaining]) = (indices[Remaining], indices[drawn]);
        return indices[Remaining];
    }
}

/// <summary>Picks random elements of a list, whose length must not change.</summary>
public sealed class RandomSelector<T>(IReadOnlyList<T> values, Random? rng = null)
{
    readonly IndexShuffler shuffler = new(values.Count, rng);

    public int Max => values.Count;
    public int Remaining => shuffler.Remaining;

    /// <summary>
    /// Picks elements that haven't been picked before. There must be at least <paramref name="count"/> of them left.
    /// </summary>
    public T[] Select(int count)
    {
        shuffler.Shuffle(count);
        return Fill(count, i => shuffler[shuffler.Remaining + i]);
    }

    /// <summary>Picks any number of elements. None is repeated until all of them have been picked.</summary>
    public T[] SelectWrap(int count) => Fill(count, _ => shuffler.ShuffleWrap());

    T[] Fill(int count, Func<int, int> position)
    {
        var picked = new T[count];
        for (var i = 0; i < count; i++)
            picked[i] = values[position(i)];
        return picked;
    }
}
