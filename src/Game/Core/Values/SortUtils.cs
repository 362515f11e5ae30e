namespace Kettlorum.Game.Core;

public static class SortUtils
{
    /// <summary>Moves an element to the start of a list. The elements before it move down by one.</summary>
    public static void MoveToTop<T>(IList<T> list, int index)
    {
        var moved = list[index];
        list.RemoveAt(index);
        list.Insert(0, moved);
    }

    /// <summary>
    /// Sorts a list in place. The results of <paramref name="isBelow"/> may contradict each other, so sorting stops
    /// after <paramref name="maxLoops"/> steps, even if the list isn't in order yet. Recorded days depend on where
    /// equal elements end up, so the algorithm must not change.
    /// </summary>
    /// <param name="isBelow">Returns true if the first element belongs before the second.</param>
    /// <param name="maxLoops">The maximum number of steps. It has to be at least twice the number of elements.</param>
    public static void QuickSort<T>(IList<T> list, Func<T, T, bool> isBelow, int maxLoops = 10000) =>
        new QuickSorter<T>(list, isBelow, maxLoops).Sort(0, list.Count - 1);

    sealed class QuickSorter<T>(IList<T> list, Func<T, T, bool> isBelow, int maxIterations)
    {
        int iterations;

        public void Sort(int start, int end)
        {
            if (iterations > maxIterations)
                return;
            if (start < end)
            {
                var pivot = Partition(start, end);
                Sort(start, pivot - 1);
                Sort(pivot + 1, end);
            }
            iterations++;
        }

        int Partition(int start, int end)
        {
            var boundary = start;
            for (var i = start; i < end; i++)
                if (isBelow(list[i], list[end]))
                    Swap(boundary++, i);
            Swap(boundary, end);
            return boundary;
        }

        void Swap(int a, int b) => (list[a], list[b]) = (list[b], list[a]);
    }
}
