using System.Globalization;

namespace Kettlorum.Desktop;

/// <summary>
/// Remembers the position and size of the window from one session to the next, and switches between full screen and
/// window.
/// </summary>
sealed class WindowPlace
{
    const string Key = "window";

    enum Shape
    {
        Normal,
        Maximised,
        FullScreen,
    }

    /// <summary>The position and size of the window when it's neither maximised nor in full screen.</summary>
    Sdl.Bounds bounds;
    Shape shape;

    /// <summary>
    /// True if the window had no frame before it entered full screen. In that case, there may be no window manager to
    /// resize it, so the game does that itself.
    /// </summary>
    bool isFrameless;

    /// <summary>True if the window was maximised before it entered full screen.</summary>
    bool wasMaximised;

    /// <summary>
    /// True if the game has started in full screen, and the window has therefore never had a frame. When it leaves full
    /// screen and gets one, its position has to be corrected.
    /// </summary>
    bool mustCorrectPosition;

    public WindowPlace()
    {
        if (!TryLoad())
            bounds = Suggest();
    }

    public (int Width, int Height) Size => (bounds.Width, bounds.Height);

    public void Apply(Microsoft.Xna.Framework.GameWindow window)
    {
        window.Position = new(bounds.X, bounds.Y);
        if (shape == Shape.Maximised)
            Sdl.Maximise(window.Handle);
        if (shape != Shape.FullScreen)
            return;
        ToggleFullScreen(window.Handle);
        mustCorrectPosition = true;
    }

    /// <summary>
    /// Corrects the position of the window. At first, some desktops put its frame where its contents should be, so it
    /// would open a little lower in each session.
    /// </summary>
    public void CorrectPosition(Microsoft.Xna.Framework.GameWindow window)
    {
        if (shape == Shape.Normal)
            window.Position = new(bounds.X, bounds.Y);
    }

    /// <summary>
    /// Enters or leaves full screen, without changing the resolution of the display. SDL remembers the former position
    /// of the window.
    /// </summary>
    public void ToggleFullScreen(nint window)
    {
        var entersFullScreen = !IsFullScreen(window);
        if (entersFullScreen)
        {
            isFrameless =
                Sdl.GetFrame(window, out var top, out var left, out var bottom, out var right) == 0
                && top + left + bottom + right == 0;
            wasMaximised = (Sdl.GetWindowFlags(window) & Sdl.Maximised) != 0;
        }
        if (isFrameless && entersFullScreen && Sdl.GetBounds(Math.Max(0, Sdl.GetDisplay(window)), out var screen) == 0)
            Move(screen);
        // A maximised window is restored before it enters full screen. Otherwise, it would later return to the corner
        // of the screen.
        if (wasMaximised && entersFullScreen && OperatingSystem.IsLinux())
            Sdl.Restore(window);
        _ = Sdl.SetFullScreen(window, entersFullScreen ? Sdl.FullScreen : 0);
        if (isFrameless && !entersFullScreen)
            Move(bounds);
        if (wasMaximised && !entersFullScreen)
            Sdl.Maximise(window); // Some desktops don't restore the maximised state.

        void Move(Sdl.Bounds to)
        {
            Sdl.SetSize(window, to.Width, to.Height);
            Sdl.SetPosition(window, to.X, to.Y);
        }
    }

    public static bool IsFullScreen(nint window) => (Sdl.GetWindowFlags(window) & Sdl.FullScreen) != 0;

    /// <summary>
    /// Records where the player has put the window. While it's maximised or in full screen, the position that it had
    /// before is kept.
    /// </summary>
    public void RecordPlace(nint window)
    {
        var flags = Sdl.GetWindowFlags(window);
        if ((flags & Sdl.Minimised) != 0)
            return;
        shape =
            (flags & Sdl.FullScreen) != 0 ? Shape.FullScreen
            : (flags & Sdl.Maximised) != 0 ? Shape.Maximised
            : Shape.Normal;
        if (shape != Shape.Normal)
            return;
        if (mustCorrectPosition)
        {
            mustCorrectPosition = false;
            Sdl.SetPosition(window, bounds.X, bounds.Y);
            return;
        }
        Sdl.GetPosition(window, out var x, out var y);
        Sdl.GetSize(window, out var width, out var height);
        bounds = new(x, y, width, height);
    }

    public void Save() =>
        Preferences.Player.Set(
            Key,
            string.Create(CultureInfo.InvariantCulture, $"{shape} {bounds.X} {bounds.Y} {bounds.Width} {bounds.Height}")
        );

    bool TryLoad()
    {
        var words = Preferences.Player.Text(Key).Split(' ');
        if (words.Length != 5 || !Enum.TryParse(words[0], out shape))
            return false;
        var numbers = new int[4];
        for (var i = 0; i < 4; i++)
            if (!int.TryParse(words[i + 1], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        bounds = new(numbers[0], numbers[1], numbers[2], numbers[3]);
        return Screens().Any(MoveInto);
    }

    /// <summary>
    /// Moves the saved window position so that the whole window is on this screen. Returns false if it doesn't belong
    /// to this screen or doesn't fit on it: since the last session, a screen may have been unplugged or replaced by a
    /// smaller one.
    /// </summary>
    bool MoveInto(Sdl.Bounds screen)
    {
        var middle = bounds.X + bounds.Width / 2;
        if (
            middle < screen.X
            || middle >= screen.X + screen.Width
            || bounds.Y < screen.Y
            || bounds.Y >= screen.Y + screen.Height
        )
            return false;
        if (
            bounds is not { Width: >= 320, Height: >= 240 }
            || bounds.Width > screen.Width
            || bounds.Height > screen.Height
        )
            return false;
        bounds.X = Math.Clamp(bounds.X, screen.X, screen.X + screen.Width - bounds.Width);
        bounds.Y = Math.Min(bounds.Y, screen.Y + screen.Height - bounds.Height);
        return true;
    }

    /// <summary>
    /// Returns the position and size for the first start of the game: in the middle of the first screen, at 80 % of its
    /// size.
    /// </summary>
    static Sdl.Bounds Suggest()
    {
        var screen = Screens().FirstOrDefault(new Sdl.Bounds(0, 0, 1600, 900));
        var height = Math.Min(screen.Height, screen.Width * 9 / 16) * 4 / 5;
        var width = height * 16 / 9;
        return new(screen.X + (screen.Width - width) / 2, screen.Y + (screen.Height - height) / 2, width, height);
    }

    static IEnumerable<Sdl.Bounds> Screens()
    {
        for (var i = 0; i < Sdl.CountDisplays(); i++)
            if (Sdl.GetUsableBounds(i, out var bounds) == 0)
                yield return bounds;
    }
}
