namespace Kettlorum.Engine;

/// <summary>
/// The keys that the game uses. Letters are identified by what is printed on the key or, if that isn't a Latin letter,
/// by the key's position. <see cref="Command"/> is Control or, on a Mac, the Command key.
/// </summary>
public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Shift,
    Command,
    Alt,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
}

/// <summary>
/// A keystroke: either a key, which repeats while it's held down, or typed text, in which accents are already combined
/// with their letters.
/// </summary>
public readonly record struct Stroke(Key Key, string Text = "", bool IsRepeat = false);

/// <summary>Keyboard input. It's collected between frames, and processed once a frame.</summary>
public static class Keys
{
    readonly record struct Report(Stroke Stroke, bool IsRelease);

    static readonly List<Report> reports = [];
    static readonly List<Stroke> strokes = [];
    static readonly HashSet<Key> held = [];
    static readonly HashSet<Key> pressed = [];
    static readonly List<(Component Owner, Action Handle)> backHandlers = [];

    /// <summary>All keystrokes of this frame in order, for text fields.</summary>
    public static IReadOnlyList<Stroke> Strokes => strokes;

    public static bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Returns true if a key went down in this frame, even if it has been released since.</summary>
    public static bool WasPressed(Key key) => pressed.Contains(key);

    /// <summary>
    /// Registers a handler for the back key (Escape). Of all handlers whose owner is awake, only the latest one is
    /// called. A handler stays registered until its owner is destroyed or calls <see cref="StopHandlingBack"/>.
    /// </summary>
    public static void HandleBack(Component owner, Action handle)
    {
        StopHandlingBack(owner);
        backHandlers.Add((owner, handle));
    }

    public static void StopHandlingBack(Component owner) =>
        backHandlers.RemoveAll(handler => handler.Owner == owner || handler.Owner.IsDestroyed);

    public static void ReportPress(Key key, bool isRepeat = false) => reports.Add(new(new(key, "", isRepeat), false));

    public static void ReportRelease(Key key)
    {
        // A release of Key.None stands for a release of all keys.
        if (key != Key.None)
            reports.Add(new(new(key), true));
    }

    /// <summary>Reports typed text: a letter, a letter with an accent, or a pasted word.</summary>
    public static void ReportText(string text) => reports.Add(new(new(Key.None, text), false));

    /// <summary>
    /// Releases all keys. When the player switches to another program, the releases are reported to that program
    /// instead of the game.
    /// </summary>
    public static void ReportFocusLost() => reports.Add(new(default, true));

    internal static void Advance()
    {
        strokes.Clear();
        pressed.Clear();
        var count = reports.Count;
        for (var i = 0; i < count; i++)
        {
            if (EndsChord(reports[i]))
                count = i;
            else
                ProcessReport(reports[i]);
        }
        reports.RemoveRange(0, count);
    }

    /// <summary>
    /// Returns true if this report and all later ones have to wait for the next frame, because Shift, Control or Alt is
    /// released after a keystroke. Text fields only handle the keystroke once all reports of the frame have been
    /// processed, and the key must still be held then. Windows' clipboard history, for example, pastes by pressing and
    /// releasing Control and V at once.
    /// </summary>
    static bool EndsChord(Report report) =>
        report is { IsRelease: true, Stroke.Key: Key.Shift or Key.Command or Key.Alt } && strokes.Count > 0;

    static void ProcessReport(Report report)
    {
        var key = report.Stroke.Key;
        if (report.IsRelease)
        {
            if (key == Key.None)
                held.Clear();
            else
                held.Remove(key);
            return;
        }
        strokes.Add(report.Stroke);
        if (key == Key.None || report.Stroke.IsRepeat)
            return;
        held.Add(key);
        pressed.Add(key);
        if (key == Key.Escape)
            GoBack();
    }

    static void GoBack()
    {
        for (var i = backHandlers.Count - 1; i >= 0; i--)
        {
            var (owner, handle) = backHandlers[i];
            if (!owner.IsAwake)
                continue;
            try
            {
                handle();
            }
            catch (Exception exception)
            {
                Log.Error($"{owner} failed to handle the back key", exception);
            }
            return;
        }
    }

    internal static void Reset()
    {
        reports.Clear();
        strokes.Clear();
        held.Clear();
        pressed.Clear();
        backHandlers.Clear();
    }
}
