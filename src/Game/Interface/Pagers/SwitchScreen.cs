namespace Kettlorum.Game.Interface;

/// <summary>Implemented by components of a page that react when the page is shown or hidden.</summary>
public interface ISwitchScreenControl
{
    void OnFocus();
    void OnLoseFocus();
}

/// <summary>
/// A pager: pages side by side, of which one is visible. Players turn the pages by swiping (SwitchScreen.Hand.cs) or
/// with the arrow buttons. Code can go to a page by its index or name.
/// </summary>
public partial class SwitchScreen : Component
{
    /// <param name="name">The name to pass to <see cref="GotoSceen"/>.</param>
    /// <param name="screen">
    /// The page. It must be placed <see cref="ScreenSize"/> to the right of the previous one.
    /// </param>
    public sealed record ScreenDTO(string name, SceneObject screen)
    {
        public ISwitchScreenControl? control => screen.Get<ISwitchScreenControl>();
    }

    /// <summary>Seconds that it takes to slide to another page.</summary>
    public float duration = .35f;

    /// <summary>
    /// The index of the page shown first, unless <see cref="GotoSceenNow"/> has already chosen another.
    /// </summary>
    public int init_screen_index;

    /// <summary>The parent of all pages. It's moved sideways to show one of them.</summary>
    public required SceneObject cont_screens;

    /// <summary>The width of a page.</summary>
    public required float ScreenSize;

    public IReadOnlyList<ScreenDTO> screens = [];

    /// <summary>The buttons that turn the page. Each is visible only while there's a page in its direction.</summary>
    public SceneObject? PrevButton;
    public SceneObject? NextButton;

    /// <summary>Shows which page is open. Null for a pager without dots.</summary>
    public PageDots? dots;

    /// <summary>Called when the pager has finished sliding to a page.</summary>
    public Action? OnScreenChange;

    /// <summary>True while the pager slides to another page. All input is blocked until it arrives.</summary>
    bool isMoving;

    bool forceInitScreen = true;

    public int CurrentIndex { get; protected set; } = -1;

    int Last => screens.Count - 1;

    protected override void Started()
    {
        Init();
        if (forceInitScreen)
            GotoSceenNow(init_screen_index);
    }

    /// <summary>Hides the dots if there's only one page.</summary>
    protected void Init() => dots?.Object.Active = screens.Count > 1;

    /// <summary>Does nothing if there's no page with this name.</summary>
    public void GotoSceen(string id)
    {
        for (var i = 0; i < screens.Count; i++)
            if (screens[i].name == id)
                GoTo(i, duration);
    }

    public void GotoSceenNow(int index)
    {
        forceInitScreen = false;
        GoTo(index, 0);
    }

    public void GoToNextScreen(int dir)
    {
        var next = Math.Clamp(CurrentIndex + dir, 0, Last);
        if (next != CurrentIndex)
            GoTo(next, duration);
    }

    void GoTo(int index, float seconds)
    {
        if (CurrentIndex >= 0 && CurrentIndex <= Last)
            screens[CurrentIndex].control?.OnLoseFocus();
        CurrentIndex = index;
        Slide(screens[index], seconds);
        PrevButton?.Active = index > 0;
        NextButton?.Active = index < Last;
        dots?.Page = index;
    }

    void Slide(ScreenDTO page, float seconds)
    {
        var targetX = -page.screen.X;
        if (cont_screens.X == targetX)
            return;
        if (seconds == 0)
        {
            cont_screens.X = targetX;
            page.control?.OnFocus();
            return;
        }
        if (!isMoving)
            LoadingManager.instance.ShowFake(this);
        isMoving = true;
        Tweens.Kill(cont_screens);
        // The page slides in real time. In game time, it would stand still while the game is paused, and input would
        // stay blocked.
        cont_screens
            .MoveXTo(targetX, seconds)
            .InRealTime()
            .Then(() =>
            {
                page.control?.OnFocus();
                isMoving = false;
                LoadingManager.instance.HideFake(this);
                OnScreenChange?.Invoke();
            });
    }
}
