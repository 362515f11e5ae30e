namespace Kettlorum.Game.Maps;

/// <summary>
/// The content of one tab of the album. It's built when the tab is first opened, and remembers which page was open.
/// </summary>
public abstract class BookContentBase : Component
{
    const float FadeSeconds = .2f;

    /// <summary>The layout of the pages. Null until the tab is first opened.</summary>
    protected SceneObject? currentContentInstance;

    Group canvasGroup = null!;

    /// <summary>The index of the open page, counted from 0. A double-page spread counts as one page.</summary>
    public int currentPage { get; protected set; }

    public virtual void Init()
    {
        canvasGroup = Get<Group>() ?? Object.Add<Group>();
        canvasGroup.Opacity = 0;
        canvasGroup.BlocksPointer = false;
    }

    public virtual void Show()
    {
        if (currentContentInstance is null)
        {
            currentContentInstance = Object.AddChild("pages", Build);
            OnContentInstantiated();
        }
        ShowPage(currentPage);
        FadeInItems();
    }

    public virtual void Hide() => FadeOutItems();

    public void NextPage()
    {
        if (currentPage < GetTotalPages() - 1)
            ShowPage(++currentPage);
    }

    public void PreviousPage()
    {
        if (currentPage > 0)
            ShowPage(--currentPage);
    }

    public int GetCurrentPage() => currentPage;

    public virtual void FadeInItems() => Fade(1);

    public virtual void FadeOutItems() => Fade(0);

    public abstract int GetTotalPages();
    public abstract void ShowPage(int pageIndex);

    /// <summary>
    /// Builds the layout of the pages. <see cref="ShowPage"/> fills it with the items of the current page.
    /// </summary>
    protected abstract void Build(SceneObject pages);

    protected virtual void OnContentInstantiated() { }

    protected static int Pages(int items, int itemsPerPage) =>
        Math.Max(1, (items + itemsPerPage - 1) / Math.Max(1, itemsPerPage));

    void Fade(float opacity)
    {
        Tweens.Kill(canvasGroup);
        canvasGroup.FadeTo(opacity, FadeSeconds).InRealTime();
    }
}
