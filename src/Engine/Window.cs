namespace Kettlorum.Engine;

/// <summary>Whether the player is with us, as the window tells, and what the game asks of the window. Tests take its place.</summary>
public static class Window
{
    /// <summary>
    /// The player puts the game away (true), so that no frames pass, or takes it up again (false). Whoever looks at another program while
    /// the game stays in sight does neither.
    /// </summary>
    public static event Action<bool>? PutAway;

    /// <summary>The keyboard and the eye turn to the game (true) or to another program (false).</summary>
    public static event Action<bool>? Focused;

    public static bool IsPutAway { get; private set; }
    public static bool IsFocused { get; private set; } = true;

    /// <summary>The game wants to end, after this frame.</summary>
    public static bool IsClosing { get; private set; }

    public static void Close() => IsClosing = true;

    /// <summary>
    /// The player presses the window's own x. Whoever has a question first asks it and says true: then the window stays. Null while nobody has.
    /// </summary>
    public static Func<bool>? CloseAsked { get; set; }

    public static bool IsFullScreen { get; private set; }

    /// <summary>The game wants the whole screen, or gives it back.</summary>
    public static event Action? FullScreenAsked;

    /// <summary>Tells whether the window fills the screen now, or has a frame again.</summary>
    public static event Action<bool>? FullScreenChanged;

    public static void ToggleFullScreen() => FullScreenAsked?.Invoke();

    public static void ReportFullScreen(bool isFull)
    {
        if (isFull == IsFullScreen)
            return;
        IsFullScreen = isFull;
        FullScreenChanged.TellEach(isFull);
    }

    /// <summary>Something must be settled first.</summary>
    public static void StayOpen() => IsClosing = false;

    public static void ReportPutAway(bool away)
    {
        if (away == IsPutAway)
            return;
        IsPutAway = away;
        PutAway.TellEach(away);
    }

    public static void ReportFocus(bool focused)
    {
        if (focused == IsFocused)
            return;
        IsFocused = focused;
        if (!focused)
        {
            Pointer.ReportFocusLost();
            Keys.ReportFocusLost();
        }
        Focused.TellEach(focused);
    }

    internal static void Reset()
    {
        PutAway = null;
        Focused = null;
        FullScreenAsked = null;
        FullScreenChanged = null;
        CloseAsked = null;
        IsPutAway = false;
        IsFocused = true;
        IsClosing = false;
    }
}
