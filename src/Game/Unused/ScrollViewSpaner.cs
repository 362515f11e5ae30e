namespace Kettlorum.Game.Unused;

/// <summary>
/// Leafs through a list or strip by as many items as it shows at once, and tells by dots how far it is. It stands on the list's
/// <see cref="ScrollView"/>, which comes to rest on whole items by itself.
/// </summary>
public sealed class ScrollViewSpaner : Component
{
    /// <summary>Null where the pages are not counted.</summary>
    public UiPager? pager;

    ScrollView scroll = null!;

    /// <summary>The first item of each page. The last page begins so that it ends with the last item.</summary>
    readonly List<int> page_cues = [];

    /// <summary>Items on a page.</summary>
    public int page_count => Math.Max(1, (int)((Along(scroll.Object.Size) + .5f) / scroll.SnapsEvery));

    float Along(Vector2 size) => scroll.Vertical ? size.Y : size.X;

    protected override void Created()
    {
        scroll = Object.Need<ScrollView>();
        if (scroll.SnapsEvery <= 0)
            throw new InvalidOperationException($"'{Object.Path}' does not know how large its items are.");
    }

    /// <summary>Begins again with so many items.</summary>
    public void UpdateContent(int total_count)
    {
        page_cues.Clear();
        for (var item = 0; item == 0 || item < total_count; item += page_count)
            page_cues.Add(Math.Max(0, Math.Min(item, total_count - page_count)));
        pager?.UpdateContent(total_count, page_count);
        Object.Active = total_count > 0;
        scroll.JumpTo(0);
    }

    /// <param name="snap_to_page">Its page begins as if the player had leafed to it.</param>
    public void MoveToItemPosition(int i, bool snap_to_page = true) =>
        scroll.JumpTo(snap_to_page ? page_cues.FindLast(cue => cue <= i) : i);

    /// <summary>False where there is no such page.</summary>
    public bool NextPage() => Leaf(page_cues.FindIndex(cue => cue > scroll.Index));

    public bool PrevPage() => Leaf(page_cues.FindLastIndex(cue => cue < scroll.Index));

    bool Leaf(int page)
    {
        if (page < 0)
            return false;
        scroll.GoTo(page_cues[page]);
        return true;
    }

    protected override void Step() => pager?.SetPage(page_cues.FindLastIndex(cue => cue <= scroll.Index));
}

/// <summary>A dot for each page of a list that may become longer.</summary>
public sealed class UiPager : Component
{
    PageDots? dots;
    int pages;

    public void UpdateContent(int total_count, int page_count)
    {
        var wanted = (total_count + page_count - 1) / page_count;
        if (wanted == pages)
            return;
        pages = wanted;
        dots?.Object.Destroy();
        Object.Box().Dots(pages).Keep(out dots);
    }

    /// <summary>Nothing happens for a page that there is not.</summary>
    public void SetPage(int p)
    {
        if (dots is not null && p >= 0 && p < pages && p != dots.Page)
            dots.Page = p;
    }
}
