namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// A group of objects that are sorted by depth, but only relative to each other. They're sorted again whenever one of
/// them has moved.
/// </summary>
public sealed class IsoObjectGroupSorting
{
    /// <summary>The depth of objects that have nothing behind them.</summary>
    const int FirstDepth = 50;

    readonly HashSet<IsoObjectSorting> history = [];
    bool is_dirty = true;

    internal readonly List<IsoObjectSorting> children = [];

    public void SubChild(IsoObjectSorting iso)
    {
        children.Add(iso);
        is_dirty = true;
    }

    public void UnsubChild(IsoObjectSorting iso) => children.Remove(iso);

    public void Refresh()
    {
        foreach (var child in children)
            is_dirty |= child.is_dirty;
        if (!is_dirty)
            return;
        TopologicSort();
        SetDepth();
        is_dirty = false;
    }

    void TopologicSort()
    {
        foreach (var child in children)
            child.isos_behind.Clear();
        for (var i = 0; i < children.Count; i++)
        for (var j = i + 1; j < children.Count; j++)
        {
            var a = children[i];
            var b = children[j];
            if (!IsoSortingUtils.IsOverlap(a, b))
                continue;
            if (IsoSortingUtils.IsBelow(a, b))
                b.isos_behind.Add(a);
            else
                a.isos_behind.Add(b);
        }
    }

    void SetDepth()
    {
        foreach (var child in children)
            child.visited = false;
        foreach (var child in children)
        {
            GetDepthRecursive(child, history);
            history.Clear();
            child.is_dirty = false;
        }
    }

    /// <summary>
    /// Sets the depth of an object, which is one more than the greatest depth of all objects behind it. If several
    /// objects form a cycle, in which each is behind the next, the recursion stops at the first object that is already
    /// in <paramref name="history"/>.
    /// </summary>
    static int GetDepthRecursive(IsoObjectSorting obj, HashSet<IsoObjectSorting> history)
    {
        if (obj.visited || !history.Add(obj))
            return obj.GetDepth();
        var deepest = 1;
        foreach (var behind in obj.isos_behind)
            deepest = Math.Max(deepest, GetDepthRecursive(behind, history));
        obj.SetDepth(obj.isos_behind.Count == 0 ? FirstDepth : deepest + 1);
        obj.visited = true;
        return obj.GetDepth();
    }
}
