namespace Kettlorum.Game.Shop;

/// <summary>
/// The shelves of the corner shop. One page is visible at a time, on a strip that the player can scroll.
/// </summary>
public sealed class ShopPacksWindow : OnePerScene<ShopPacksWindow>
{
    const float FadeSeconds = .2f;
    const float SettleSeconds = .12f;
    const float ScrollPause = .05f;

    public sealed record ShopPacksDTO(ShopPacksTab tab, ShopPacksContentBase content);

    public required IReadOnlyList<ShopPacksDTO> packGroups;
    public required ScrollView master_scroll;
    public required NanaPenny penny;

    /// <summary>The tab that opens first. It can be changed until the window has started.</summary>
    public ShopPacksCategory default_category = ShopPacksCategory.Main;

    /// <summary>
    /// True while the shop changes from one page to another. During that time, no other page can be opened.
    /// </summary>
    bool isAnim = true;

    bool HasResetScroll;

    /// <summary>
    /// The position to scroll to once the page has opened, and how many seconds that takes. Null if the strip stays
    /// where it is.
    /// </summary>
    (float Place, float Seconds)? scrollTarget;

    public ShopPacksCategory current_tab_id { get; private set; } = ShopPacksCategory.Main;

    /// <summary>The page that is open or opening.</summary>
    internal ShopPacksCategory SelectedCategory { get; private set; }

    /// <summary>
    /// True if no page is opening. New cells must then be shown immediately, because nothing else will fade them in.
    /// </summary>
    internal bool IsAtRest => !isAnim;

    ShopPacksDTO? Find(ShopPacksCategory id) => packGroups.FirstOrDefault(group => group.tab.category == id);

    protected override void Started()
    {
        foreach (var (tab, content) in packGroups)
        {
            tab.Init();
            content.Init();
        }
        SelectedCategory = current_tab_id = default_category;
        penny.Greet();
        StartRoutine(DoTabClick(default_category, UpdateLastCategory: false));
    }

    /// <param name="force">If true, the page is filled again even if it's already open.</param>
    public void OnTabClick(ShopPacksCategory id, bool force)
    {
        if (isAnim || id == current_tab_id && !force)
            return;
        SoundManager.instance.PlayFx("ui-next-tab");
        SelectedCategory = id;
        isAnim = true;
        StartRoutine(DoTabClick(id, UpdateLastCategory: true));
    }

    IEnumerator<object?> DoTabClick(ShopPacksCategory id, bool UpdateLastCategory)
    {
        if (UpdateLastCategory && Find(current_tab_id) is { } last)
        {
            if (id != current_tab_id)
                last.tab.UnSelect();
            last.content.FadeOutItems();
            yield return Wait.RealSeconds(FadeSeconds);
            last.content.Hide();
        }
        HasResetScroll = true;
        current_tab_id = id;
        if (Find(id) is { } next)
        {
            next.tab.Select();
            next.content.Show();
            penny.Speak(next.content.Greeting);
            yield return Wait.RealSeconds(SettleSeconds);
            ResetScroll();
            next.content.FadeInItems();
            yield return Wait.RealSeconds(FadeSeconds);
        }
        isAnim = false;
        if (scrollTarget is not { } target)
            yield break;
        yield return Wait.RealSeconds(ScrollPause);
        scrollTarget = null;
        if (!isAnim)
            ScrollToPosition(target.Place, target.Seconds);
    }

    /// <summary>Scrolls along the shelf: 0 is its left end, 1 its right end.</summary>
    public void ScrollToPosition(float endValue, float duration)
    {
        if (isAnim)
            scrollTarget = (endValue, duration);
        else
            Tweens
                .To(
                    master_scroll,
                    () => master_scroll.NormalizedPosition.X,
                    value => master_scroll.NormalizedPosition = new(value, 1),
                    endValue,
                    duration
                )
                .InRealTime();
    }

    /// <summary>Scrolls to the left end, but only once after each change of pages.</summary>
    public void ResetScroll()
    {
        if (HasResetScroll)
            master_scroll.NormalizedPosition = new(0, 1);
        HasResetScroll = false;
    }
}
