namespace Kettlorum.Game.Maps;

/// <summary>
/// What stands on the pages of one tab. It is written when it is first looked at, and opens again where it was left.
/// </summary>
public abstract class BookContentBase : Component
{
    const float FadeSeconds = .2f;

    /// <summary>The page's layout. Null until it is first seen.</summary>
    protected SceneObject? currentContentInstance;

    Group canvasGroup = null!;

    /// <summary>The page that is open, from 0 on; two leaves that lie side by side are one page.</summary>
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
            currentContentInstance = Object.Child("pages", Build);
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

    /// <summary>The layout, with nothing written yet.</summary>
    protected abstract void Build(SceneObject pages);

    protected virtual void OnContentInstantiated() { }

    protected static int Pages(int things, int onEach) => Math.Max(1, (things + onEach - 1) / Math.Max(1, onEach));

    void Fade(float opacity)
    {
        Tweens.Kill(canvasGroup);
        canvasGroup.FadeTo(opacity, FadeSeconds).Real();
    }
}
