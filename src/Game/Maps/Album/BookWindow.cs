namespace Kettlorum.Game.Maps;

/// <summary>
/// The cook's album, with one tab for the cook, one for the badges and one for the cafes. It stays closed until the
/// player presses its cover, and its pages turn like paper. The content of a tab is a <see cref="BookContentBase"/>.
/// </summary>
public sealed class BookWindow : OnePerScene<BookWindow>
{
    const string Art = "interface/book/";

    public sealed record BookCategoriesDTO(BookTab tab, BookContentBase content);

    public BookCategory default_category = BookCategory.Achievements;

    readonly Dictionary<BookCategory, int> categoriesGroups_dict = [];

    SceneObject cover = null!;
    SceneObject inside = null!;
    PageFlipper autoFlip = null!;
    Group pages = null!;
    Group btn_left = null!;
    Group btn_right = null!;
    Label number_left = null!;
    Label number_right = null!;

    /// <summary>True while a page is turning.</summary>
    bool isAnimating;

    bool isCategoryChanging;

    public List<BookCategoriesDTO> categoriesGroups = [];

    public BookCategory current_tab_id { get; private set; }

    BookCategoriesDTO? CurrentCategory =>
        categoriesGroups_dict.TryGetValue(current_tab_id, out var place) ? categoriesGroups[place] : null;

    /// <summary>Opens the album over the map, but below all popups. Does nothing if it's already open.</summary>
    public static void Open(BookCategory category = BookCategory.Achievements)
    {
        if (Current is null)
            SceneObject.Build("album", root => root.Add(new BookWindow { default_category = category }));
    }

    protected override void Created()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Gifts });
        Object.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Hide });
        Object.AddChild("room").Add(new Backdrop("interface/map/room"));
        Object.AddChild(
            "dim",
            static dim =>
            {
                dim.Add(Anchored.ToAllEdges());
                dim.Add<Touchable>();
            }
        );
        BuildCover();
        BuildPages();
        Object.Box().Round(Pieces.Kit + "close", Close, Tone.Red, 56).Named("close").Anchor(right: 18, top: 18);
    }

    protected override void Started()
    {
        for (var i = 0; i < categoriesGroups.Count; i++)
            categoriesGroups_dict.Add(categoriesGroups[i].tab.category, i);
        current_tab_id = default_category;
        foreach (var group in categoriesGroups)
        {
            group.tab.Init();
            group.content.Init();
        }
        SoundManager.instance.PlayFx("ui-popup-open");
        cover.AnimateOpening();
    }

    protected override void Destroyed() => autoFlip.OnFlipComplete -= OnFlipComplete;

    void BuildCover()
    {
        cover = Object.AddChild("cover");
        cover.Y = -2;
        cover.Picture("interface/kit/halo", 760).SiblingIndex = 0;
        cover.AddChild("book").Add(new Sprite(Art + "cover"));
        cover.Find("book")!.Scale = new(1.06f);
        cover.Picture("interface/map/kettle-gold", 196, 12, 36);
        cover
            .Box()
            .Title("album_title", 37)
            .At(8, 194)
            .Get(out Label title)
            .Display("album_subtitle", 20)
            .At(8, 150)
            .Get(out Label subtitle);
        title.Tint = Palette.Butter;
        subtitle.Tint = Palette.Paper;
        title.Fit(300);
        subtitle.Fit(290);
        foreach (var (i, badge) in new[] { "coffee", "waffle", "usa" }.Index())
            cover
                .AddChild(
                    badge,
                    root => root.Add(new Sprite($"{Art}badge-{badge}", new(AwardTable.Metals[^(i + 1)]))),
                    new((i - 1) * 98 + 8, -128)
                )
                .Scale = new(.74f);
        cover.AddChild(
            "press",
            area =>
            {
                area.Size = new(430, 540);
                area.Add<Button>().Clicked += OpenCover;
            }
        );
    }

    void BuildPages()
    {
        inside = Object.AddChild("inside");
        // The pages are hidden by their opacity instead of being deactivated, because the components of an inactive
        // object aren't created yet, and the code below needs them.
        pages = inside.Add(new Group { Opacity = 0, BlocksPointer = false });
        var tabs = inside.AddChild("tabs");
        AddSprite(inside, "spread", 0, -38, .94f);
        categoriesGroups =
        [
            new(Tab(tabs, BookCategory.Main, -370, "customer", "album_me", "#8CCB5E"), Content(new MainContent())),
            new(
                Tab(tabs, BookCategory.Achievements, -242, "trophy", "album_badges", "#FFCF55"),
                Content(new AchievementContent())
            ),
            new(Tab(tabs, BookCategory.Stages, -114, "pin", "album_cafes", "#5BB8F0"), Content(new StageBookContent())),
        ];
        number_left = Number(-398);
        number_right = Number(398);
        autoFlip = AddSprite(inside, "leaf", 0, -38, .94f).Object.Add(new PageFlipper());
        autoFlip.OnFlipComplete += OnFlipComplete;
        btn_left = Arrow("leaf back", -512, OnPreviousPageClick);
        btn_right = Arrow("leaf on", 512, OnNextPageClick);
        btn_left.Object.Scale = new(-1, 1);
    }

    static Sprite AddSprite(SceneObject parent, string art, float x, float y, float scale)
    {
        var child = parent.AddChild(art);
        child.Position = new(x, y);
        child.Scale = new(scale);
        return child.Add(new Sprite(Art + art));
    }

    BookTab Tab(SceneObject tabs, BookCategory category, float x, string icon, Words text, string colour) =>
        SceneObject.Build<BookTab>(
            $"{category}",
            root => root.Add(new BookTab(category, icon, text, colour) { window = this }),
            tabs,
            new(x, 208)
        );

    T Content<T>(T content)
        where T : BookContentBase
    {
        inside.AddChild($"{typeof(T).Name}").Add(content);
        return content;
    }

    Label Number(float x)
    {
        var number = inside.Read("", 17, x, -236);
        number.Tint = Color.Hex("#B59A72");
        return number;
    }

    Group Arrow(string name, float x, Action click)
    {
        inside.Box().Round("arrow", click).Named(name).Get(out SceneObject arrow).At(x, -34);
        return arrow.Add(new Group { Opacity = 0 });
    }

    /// <summary>Opens the album: the cover narrows to its spine, then the pages widen from there.</summary>
    void OpenCover()
    {
        if (pages.Opacity > 0)
            return;
        SoundManager.instance.PlayFx("flip-card");
        Tweens.Kill(cover);
        cover.MoveTo(new(-200, cover.Y), .25f).WithEase(Ease.InQuad).InRealTime();
        cover
            .ScaleTo(new Vector2(0, 1), .25f)
            .WithEase(Ease.InQuad)
            .InRealTime()
            .Then(() =>
            {
                cover.Active = false;
                pages.Opacity = 1;
                pages.BlocksPointer = true;
                inside.Scale = new(.3f, 1);
                inside.ScaleTo(1, .3f).WithEase(Ease.OutBack).InRealTime();
                StartRoutine(DoTabClick(current_tab_id, updateLastCategory: false));
            });
    }

    public void Close()
    {
        SoundManager.instance.PlayFx("ui-click");
        Object.Destroy();
    }

    public bool CanClickTabs() => !isAnimating && !isCategoryChanging;

    /// <param name="force">
    /// If true, opens the tab even if it's already open, or if the album is still changing to another tab.
    /// </param>
    public void OnTabClick(BookCategory id, bool force)
    {
        if ((CanClickTabs() && id != current_tab_id) || force)
            StartRoutine(DoTabClick(id, updateLastCategory: true));
    }

    public void OnNextPageClick() => TurnPage(forward: true);

    public void OnPreviousPageClick() => TurnPage(forward: false);

    void TurnPage(bool forward)
    {
        if (isAnimating || isCategoryChanging || CurrentCategory is not { content: var content })
            return;
        if (forward && content.currentPage >= content.GetTotalPages() - 1)
            MyLogger.Log("Ya estás en la última página");
        else if (!forward && content.currentPage < 1)
            MyLogger.Log("Ya estás en la primera página");
        else
            StartRoutine(AnimatePageChange(content, forward, isCategoryChange: false));
    }

    IEnumerator<object?> DoTabClick(BookCategory id, bool updateLastCategory)
    {
        isCategoryChanging = true;
        if (updateLastCategory && CurrentCategory is { } previous)
        {
            previous.tab.UnSelect();
            StartRoutine(AnimatePageChange(previous.content, isNext: false, isCategoryChange: true));
        }
        current_tab_id = id;
        if (updateLastCategory)
            yield return Wait.RealSeconds(.7f);
        if (CurrentCategory is { } current)
        {
            current.tab.Select();
            current.content.Show();
            yield return Wait.FrameEnd;
            yield return Wait.RealSeconds(.12f);
            current.content.FadeInItems();
            yield return Wait.RealSeconds(.2f);
            UpdateNavigationButtons();
        }
        isCategoryChanging = false;
    }

    IEnumerator<object?> AnimatePageChange(BookContentBase content, bool isNext, bool isCategoryChange)
    {
        isAnimating = true;
        content.FadeOutItems();
        yield return Wait.RealSeconds(.2f);
        if (!isCategoryChange)
        {
            if (isNext)
                content.NextPage();
            else
                content.PreviousPage();
        }
        autoFlip.Flip(forward: isNext);
    }

    void OnFlipComplete()
    {
        CurrentCategory?.content.FadeInItems();
        UpdateNavigationButtons();
        isAnimating = false;
    }

    void UpdateNavigationButtons()
    {
        if (CurrentCategory is not { content: var content })
            return;
        Fade(btn_left, content.currentPage >= 1);
        Fade(btn_right, content.currentPage < content.GetTotalPages() - 1);
        number_left.Text = Numbers.Format(content.currentPage * 2 + 1);
        number_right.Text = Numbers.Format(content.currentPage * 2 + 2);

        static void Fade(Group arrow, bool isEnabled)
        {
            // An invisible arrow mustn't block the pointer.
            arrow.BlocksPointer = isEnabled;
            Tweens.Kill(arrow);
            arrow.FadeTo(isEnabled ? 1 : 0, .2f).InRealTime();
        }
    }
}
