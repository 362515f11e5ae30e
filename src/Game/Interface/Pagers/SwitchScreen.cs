namespace Kettlorum.Game.Interface;

/// <summary>Wants to know when its page is the one that is shown.</summary>
public interface ISwitchScreenControl
{
    void OnFocus();
    void OnLoseFocus();
}

/// <summary>
/// Pages side by side, of which one is shown. The player swipes (SwitchScreen.Hand.cs), presses the arrows, or is taken to a page by its name.
/// </summary>
public partial class SwitchScreen : Component
{
    /// <param name="name">By which it is found.</param>
    /// <param name="screen">Stands <see cref="ScreenSize"/> to the right of the one before.</param>
    public sealed record ScreenDTO(string name, SceneObject screen)
    {
        public ISwitchScreenControl? control => screen.Get<ISwitchScreenControl>();
    }

    /// <summary>Seconds from page to page.</summary>
    public float duration = .35f;

    /// <summary>Shown first, unless somebody has chosen another before.</summary>
    public int init_screen_index;

    /// <summary>Holds the pages and moves to and fro.</summary>
    public required SceneObject cont_screens;

    /// <summary>The width of a page.</summary>
    public required float ScreenSize;

    public IReadOnlyList<ScreenDTO> screens = [];

    /// <summary>The buttons that turn the page. Each is there only while there is a page to go to.</summary>
    public SceneObject? PrevButton;
    public SceneObject? NextButton;

    /// <summary>Null where the pages are not counted.</summary>
    public PageDots? dots;

    /// <summary>The player has come to a page.</summary>
    public Action? OnScreenChange;

    /// <summary>The player's hand is kept off until the page has come to rest.</summary>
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

    /// <summary>One page needs no counting.</summary>
    protected void Init() => dots?.Object.Active = screens.Count > 1;

    /// <summary>Nothing happens for a name that there is not.</summary>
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
        var place = -page.screen.X;
        if (cont_screens.X == place)
            return;
        if (seconds == 0)
        {
            cont_screens.X = place;
            page.control?.OnFocus();
            return;
        }
        if (!isMoving)
            LoadingManager.instance.ShowFake(this);
        isMoving = true;
        Tweens.Kill(cont_screens);
        // In a pause, too: until it arrives, the whole game is covered.
        cont_screens
            .MoveXTo(place, seconds)
            .Real()
            .Then(() =>
            {
                page.control?.OnFocus();
                isMoving = false;
                LoadingManager.instance.HideFake(this);
                OnScreenChange?.Invoke();
            });
    }
}
