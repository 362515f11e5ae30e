namespace Kettlorum.Engine;

/// <summary>
/// How much of the game's space the window shows: never less than 1100 by 640 units. A wide window shows more at the sides, up to 1280,
/// and bars beyond; a narrow one shows more above and below.
/// </summary>
public static class View
{
    public const float Height = 640;
    public const float NarrowestWidth = 1100;
    public const float WidestWidth = 1280;

    /// <summary>The whole window, in pixels.</summary>
    public static Vector2 Pixels { get; private set; }

    /// <summary>What can be seen, in units, around the origin.</summary>
    public static Vector2 Size { get; private set; }

    /// <summary>Pixels of the window in one unit.</summary>
    public static float Scale { get; private set; }

    static View() => Reset();

    /// <summary>Called by the window when it opens and when its size changes.</summary>
    public static void Fit(int pixelsWide, int pixelsHigh)
    {
        Pixels = new(Math.Max(1, pixelsWide), Math.Max(1, pixelsHigh));
        Scale = Math.Min(Pixels.X / NarrowestWidth, Pixels.Y / Height);
        Size = new(Math.Min(Pixels.X / Scale, WidestWidth), Pixels.Y / Scale);
    }

    /// <summary>From a pixel of the window, counted from its upper left corner.</summary>
    public static Vector2 ToUnits(Vector2 pixel) => (pixel - Pixels / 2) / Scale * new Vector2(1, -1);

    public static Vector2 ToPixels(Vector2 point) => point * new Vector2(1, -1) * Scale + Pixels / 2;

    /// <summary>Whether the window shows this point.</summary>
    public static bool Holds(Vector2 point) => Math.Abs(point.X) <= Size.X / 2 && Math.Abs(point.Y) <= Size.Y / 2;

    internal static void Reset() => Fit(1280, 720);
}
