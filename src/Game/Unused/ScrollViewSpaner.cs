namespace Kettlorum.Game.Unused;

/// <summary>
/// Turns the pages of a list, each with as many items as are visible at once, and shows the current page as a dot. Must
/// be on the same object as the list's <see cref="ScrollView"/>, which makes sure that it always stops at whole items.
/// </summary>
public sealed class ScrollViewSpaner : Component
{
    /// <summary>Shows a dot for each page. Null if there are no dots.</summary>
    public UiPager? pager;

    ScrollView scroll = null!;

    /// <summary>
    /// The index of the first item on each page. The last page is always full, so it may repeat items of the page
    /// before.
    /// </summary>
    readonly List<int> page_cues = [];

    /// <summary>The number of items on a page.</summary>
    public int page_count => Math.Max(1, (int)((Along(scroll.Object.Size) + .5f) / scroll.SnapDistance));

    float Along(Vector2 size) => scroll.Vertical ? size.Y : size.X;

    protected override void Created()
    {
        scroll = Object.GetRequired<ScrollView>();
        if (scroll.SnapDistance <= 0)
            throw new InvalidOperationException(
                $"'{Object.Path}' can't turn pages, because its ScrollView has no SnapDistance."
            );
    }

    /// <summary>Sets the number of items and returns to the first page.</summary>
    public void UpdateContent(int total_count)
    {
        page_cues.Clear();
        for (var item = 0; item == 0 || item < total_count; item += page_count)
            page_cues.Add(Math.Max(0, Math.Min(item, total_count - page_count)));
        pager?.UpdateContent(total_count, page_count);
        Object.Active = total_count > 0;
        scroll.JumpToItem(0);
    }

    /// <param name="snap_to_page">
    /// If true, scrolls to the start of the item's page instead of to the item itself.
    /// </param>
    public void MoveToItemPosition(int i, bool snap_to_page = true) =>
        scroll.JumpToItem(snap_to_page ? page_cues.FindLast(cue => cue <= i) : i);

    /// <summary>Turns to the next page. Returns false if this is already the last one.</summary>
    public bool NextPage() => GoToPage(page_cues.FindIndex(cue => cue > scroll.Index));

    public bool PrevPage() => GoToPage(page_cues.FindLastIndex(cue => cue < scroll.Index));

    bool GoToPage(int page)
    {
        if (page < 0)
            return false;
        scroll.GlideToItem(page_cues[page]);
        return true;
    }

    protected override void Step() => pager?.SetPage(page_cues.FindLastIndex(cue => cue <= scroll.Index));
}

/// <summary>Shows a dot for each page of a list whose length may change.</summary>
public sealed class UiPager : Component
{
    PageDots? dots;
    int pages;

    public void UpdateContent(int total_count, int page_count)
    {
        var count = (total_count + page_count - 1) / page_count;
        if (count == pages)
            return;
        pages = count;
        dots?.Object.Destroy();
        Object.Box().Dots(pages).Get(out dots);
    }

    /// <summary>Selects a page. An index that doesn't exist is ignored.</summary>
    public void SetPage(int p)
    {
        if (dots is not null && p >= 0 && p < pages && p != dots.Page)
            dots.Page = p;
    }
}
