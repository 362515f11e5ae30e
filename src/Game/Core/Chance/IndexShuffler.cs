namespace Kettlorum.Game.Core;

/// <summary>
/// Draws the numbers below <paramref name="size"/> in any order, none twice. Those drawn gather at the back, the first one last.
/// </summary>
public sealed class IndexShuffler(int size, Random? rng = null)
{
    readonly int[] indices = [.. Enumerable.Range(0, size)];
    readonly Random rng = rng ?? Chance.Shared;

    /// <summary>How many are still to be drawn.</summary>
    public int Remaining { get; private set; } = size;

    public int this[int i] => indices[i];

    public void Shuffle(int n)
    {
        for (; n > 0; n--)
            Draw();
    }

    /// <summary>Draws one, and never runs out: after the last, all are there again.</summary>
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

/// <summary>Picks different elements of a list, which must keep its length.</summary>
public sealed class RandomSelector<T>(IReadOnlyList<T> values, Random? rng = null)
{
    readonly IndexShuffler shuffler = new(values.Count, rng);

    public int Max => values.Count;
    public int Remaining => shuffler.Remaining;

    /// <summary>None that was picked before; there must be as many left.</summary>
    public T[] Select(int count)
    {
        shuffler.Shuffle(count);
        return Fill(count, i => shuffler[shuffler.Remaining + i]);
    }

    /// <summary>Any number: nothing comes again before everything has come once.</summary>
    public T[] SelectWrap(int count) => Fill(count, _ => shuffler.ShuffleWrap());

    T[] Fill(int count, Func<int, int> position)
    {
        var picked = new T[count];
        for (var i = 0; i < count; i++)
            picked[i] = values[position(i)];
        return picked;
    }
}
