namespace Kettlorum.Game.GridSearch;

/// <summary>
/// An item that stores its own index in a <see cref="PriorityQueue{T}"/>, so that the queue can find it again.
/// </summary>
public interface IIndexedObject
{
    int Index { get; set; }
}

/// <summary>
/// A binary heap, which returns the smallest item first. Don't change the order in which it returns equal items,
/// because the paths of all cooks and guests depend on it.
/// </summary>
public class PriorityQueue<T>(IComparer<T> comparer, int capacity = 0)
    where T : class, IIndexedObject
{
    protected List<T> InnerList { get; } = new(capacity);

    public PriorityQueue()
        : this(Comparer<T>.Default) { }

    public int Count => InnerList.Count;

    protected virtual int OnCompare(int i, int j) => comparer.Compare(InnerList[i], InnerList[j]);

    /// <summary>Adds an item, and returns its index.</summary>
    public int Push(T item)
    {
        var at = item.Index = InnerList.Count;
        InnerList.Add(item);
        while (at > 0 && OnCompare(at, (at - 1) / 2) < 0)
        {
            SwitchElements(at, (at - 1) / 2);
            at = (at - 1) / 2;
        }
        return at;
    }

    public T Pop()
    {
        var smallest = InnerList[0];
        InnerList[0] = InnerList[^1];
        InnerList[0].Index = 0;
        InnerList.RemoveAt(InnerList.Count - 1);
        smallest.Index = -1;
        SiftDown();
        return smallest;
    }

    /// <summary>
    /// Moves an item whose value has changed. This contains a bug: it moves the item along the list and not through the
    /// heap. Afterwards, the smallest item isn't always first, so cooks and guests don't always take the shortest path.
    /// Don't fix this, because recorded matches rely on these paths.
    /// </summary>
    public void Update(T item)
    {
        var at = item.Index;
        for (; at > 0 && OnCompare(at - 1, at) > 0; at--)
            SwitchElements(at - 1, at);
        for (; at < Count - 1 && OnCompare(at + 1, at) < 0; at++)
            SwitchElements(at + 1, at);
    }

    /// <summary>Returns the smallest item without removing it. Null if the queue is empty.</summary>
    public T? Peek() => InnerList.Count > 0 ? InnerList[0] : null;

    public void Clear() => InnerList.Clear();

    protected void SwitchElements(int i, int j)
    {
        (InnerList[i], InnerList[j]) = (InnerList[j], InnerList[i]);
        InnerList[i].Index = i;
        InnerList[j].Index = j;
    }

    void SiftDown()
    {
        for (var at = 0; ; )
        {
            var smallest = at;
            for (var child = 2 * at + 1; child <= 2 * at + 2 && child < Count; child++)
                if (OnCompare(smallest, child) > 0)
                    smallest = child;
            if (smallest == at)
                return;
            SwitchElements(at, smallest);
            at = smallest;
        }
    }
}
