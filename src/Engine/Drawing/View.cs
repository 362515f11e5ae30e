namespace Kettlorum.Engine;

/// <summary>
/// The part of the game's world that the window shows, which is at least 1100 by 640 units. A wide window shows more at
/// the sides, up to a width of 1280 units, with black bars beyond that. A narrow window shows more at the top and
/// bottom.
/// </summary>
public static class View
{
    public const float Height = 640;
    public const float MinWidth = 1100;
    public const float MaxWidth = 1280;

    /// <summary>Size of the window in pixels, including any bars.</summary>
    public static Vector2 Pixels { get; private set; }

    /// <summary>Size of the visible area in units. The origin is at its centre.</summary>
    public static Vector2 Size { get; private set; }

    /// <summary>Window pixels per unit.</summary>
    public static float Scale { get; private set; }

    static View() => Reset();

    /// <summary>Adapts the view to the size of the window, in pixels. To be called before each frame.</summary>
    public static void Fit(int pixelsWide, int pixelsHigh)
    {
        Pixels = new(Math.Max(1, pixelsWide), Math.Max(1, pixelsHigh));
        Scale = Math.Min(Pixels.X / MinWidth, Pixels.Y / Height);
        Size = new(Math.Min(Pixels.X / Scale, MaxWidth), Pixels.Y / Scale);
    }

    /// <summary>Converts a window pixel, counted from the upper left corner, to units.</summary>
    public static Vector2 ToUnits(Vector2 pixel) => (pixel - Pixels / 2) / Scale * new Vector2(1, -1);

    public static Vector2 ToPixels(Vector2 point) => point * new Vector2(1, -1) * Scale + Pixels / 2;

    /// <summary>Returns true if the window shows a point.</summary>
    public static bool Contains(Vector2 point) => Math.Abs(point.X) <= Size.X / 2 && Math.Abs(point.Y) <= Size.Y / 2;

    internal static void Reset() => Fit(1280, 720);
}
