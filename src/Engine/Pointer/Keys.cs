namespace Kettlorum.Engine;

/// <summary>
/// The keys that the game uses, identified by their labels rather than their positions. <see cref="Command"/> is
/// Control or, on a Mac, the Command key.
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
/// A keystroke. It's either a key, which repeats while it's held down, or typed text, in which accents are already
/// combined with their letters.
/// </summary>
public readonly record struct Stroke(Key Key, string Text = "", bool IsRepeat = false);

/// <summary>Keyboard input, which is processed once a frame.</summary>
public static class Keys
{
    readonly record struct Report(Stroke Stroke, bool IsRelease);

    static readonly List<Report> reports = [];
    static readonly List<Stroke> strokes = [];
    static readonly HashSet<Key> held = [];
    static readonly HashSet<Key> pressed = [];
    static readonly List<(Component Owner, Action Take)> backTakers = [];

    /// <summary>All keystrokes of this frame in order, for text fields.</summary>
    public static IReadOnlyList<Stroke> Strokes => strokes;

    public static bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Returns true if a key went down in this frame, even if it has been released since.</summary>
    public static bool WasPressed(Key key) => pressed.Contains(key);

    /// <summary>
    /// Registers a handler for the back key (Escape). Only the latest handler whose owner is awake is called. It stays
    /// registered until the owner is destroyed or calls <see cref="StopHandlingBack"/>.
    /// </summary>
    public static void HandleBack(Component owner, Action take)
    {
        StopHandlingBack(owner);
        backTakers.Add((owner, take));
    }

    public static void StopHandlingBack(Component owner) =>
        backTakers.RemoveAll(taker => taker.Owner == owner || taker.Owner.IsDestroyed);

    public static void ReportPress(Key key, bool isRepeat = false) => reports.Add(new(new(key, "", isRepeat), false));

    public static void ReportRelease(Key key)
    {
        // Reporting Key.None would release all keys.
        if (key != Key.None)
            reports.Add(new(new(key), true));
    }

    /// <summary>Reports typed text: a letter, a letter with an accent, or a pasted word.</summary>
    public static void ReportText(string text) => reports.Add(new(new(Key.None, text), false));

    /// <summary>
    /// Releases all keys, because the player has switched to another program, which will receive the real releases.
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
    /// Returns true if this report and all later ones have to wait for the next frame. Text fields only see which keys
    /// are held at the end of a frame, so Control must not be released in the frame in which V was pressed. Otherwise,
    /// Windows' clipboard history couldn't paste, because it presses and releases both keys at once.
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
        for (var i = backTakers.Count - 1; i >= 0; i--)
        {
            var (owner, take) = backTakers[i];
            if (!owner.IsAwake)
                continue;
            try
            {
                take();
            }
            catch (Exception fault)
            {
                Log.Error($"{owner} failed to handle the back key", fault);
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
        backTakers.Clear();
    }
}
