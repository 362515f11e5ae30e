namespace Kettlorum.Engine;

/// <summary>
/// The state of the game's window, and the game's requests to it, such as full screen. Tests have no window, and report
/// its state themselves.
/// </summary>
public static class Window
{
    /// <summary>
    /// Raised when the window is minimised (true) or restored (false). While it's minimised, no frames run. Not raised
    /// when the player only switches to another program and the game stays visible.
    /// </summary>
    public static event Action<bool>? MinimisedChanged;

    /// <summary>Raised when the window gains (true) or loses (false) the keyboard focus.</summary>
    public static event Action<bool>? FocusChanged;

    public static bool IsMinimised { get; private set; }
    public static bool IsFocused { get; private set; } = true;

    /// <summary>True once the game has asked to close after this frame.</summary>
    public static bool IsClosing { get; private set; }

    public static void Close() => IsClosing = true;

    /// <summary>
    /// Called when the player presses the window's close button. Returns true if the window has to stay open, because
    /// the game asks the player a question first. If null, the window closes without a question.
    /// </summary>
    public static Func<bool>? CloseRequested { get; set; }

    public static bool IsFullScreen { get; private set; }

    /// <summary>Raised when the game asks to enter or leave full screen.</summary>
    public static event Action? FullScreenRequested;

    /// <summary>Raised when the window has entered (true) or left (false) full screen.</summary>
    public static event Action<bool>? FullScreenChanged;

    public static void ToggleFullScreen() => FullScreenRequested?.Invoke();

    public static void ReportFullScreen(bool isFull)
    {
        if (isFull == IsFullScreen)
            return;
        IsFullScreen = isFull;
        FullScreenChanged.Raise(isFull);
    }

    /// <summary>Cancels <see cref="Close"/>, because the player has to answer a question first.</summary>
    public static void StayOpen() => IsClosing = false;

    public static void ReportMinimised(bool isMinimised)
    {
        if (isMinimised == IsMinimised)
            return;
        IsMinimised = isMinimised;
        MinimisedChanged.Raise(isMinimised);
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
        FocusChanged.Raise(focused);
    }

    internal static void Reset()
    {
        MinimisedChanged = null;
        FocusChanged = null;
        FullScreenRequested = null;
        FullScreenChanged = null;
        CloseRequested = null;
        IsMinimised = false;
        IsFocused = true;
        IsClosing = false;
    }
}
