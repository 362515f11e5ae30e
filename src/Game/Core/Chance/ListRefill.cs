namespace Kettlorum.Game.Core;

/// <summary>
/// A bag of elements, each of which is drawn once before any is drawn again. Recorded days replay the draws, so their
/// order must not change.
/// </summary>
public sealed class ListRefill<T>(Random? r = null)
{
    readonly List<T> elements_original = [];
    readonly List<T> elements_current = [];
    readonly Random? random = r;

    public ListRefill(IEnumerable<T> elements, Random? r = null)
        : this(r)
    {
        elements_original.AddRange(elements);
        Refill();
    }

    /// <summary>The number of all elements, drawn or not.</summary>
    public int Count => elements_original.Count;

    public bool CanFetchRandom => elements_current.Count > 0;

    public T Get(int i) => elements_original[i];

    /// <summary>Adds an element. It can already be drawn in the current round.</summary>
    public void Add(T element)
    {
        elements_original.Add(element);
        elements_current.Add(element);
    }

    /// <summary>
    /// Removes one element with this value from the current round. It can be drawn again in the next one.
    /// </summary>
    public void Remove(T value)
    {
        RefillWhenEmpty();
        elements_current.Remove(value);
    }

    public void Clear()
    {
        elements_original.Clear();
        elements_current.Clear();
    }

    public T FetchRandom()
    {
        RefillWhenEmpty();
        return Take((random ?? Chance.Shared).Next(elements_current.Count));
    }

    public T FetchFirst()
    {
        RefillWhenEmpty();
        return Take(0);
    }

    public T FetchLast()
    {
        RefillWhenEmpty();
        return Take(elements_current.Count - 1);
    }

    T Take(int i)
    {
        var taken = elements_current[i];
        elements_current.RemoveAt(i);
        return taken;
    }

    void RefillWhenEmpty()
    {
        if (elements_current.Count == 0)
            Refill();
    }

    void Refill() => elements_current.AddRange(elements_original);
}
