using System.Text;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>The direction in which a letter leans. See <see cref="Label.Dances"/>.</summary>
enum Lean
{
    None,
    Left,
    Right,
}

/// <summary>
/// The pictures of a letter at one size: the outline, which is drawn first, and the letter itself. A picture is null if
/// there's nothing to draw, such as for a space.
/// </summary>
sealed record Letter(Picture? Edge, Picture? Face);

/// <summary>
/// A style of text: a typeface with its letter spacing and, in some styles, an outline. The pictures of letters are
/// white, and are coloured when they're drawn.
/// </summary>
public sealed class Lettering
{
    /// <summary>For titles, buttons and numbers: bold letters with an outline, and a hard shadow below them.</summary>
    public static readonly Lettering Display = new("OpenSans_SemiCondensed-ExtraBold")
    {
        tracking = .045f,
        HasEdge = true,
    };

    /// <summary>For longer texts on a pale background: plain letters.</summary>
    public static readonly Lettering Reading = new("OpenSans-Bold");

    const float LeanDegrees = 3;
    const float LeanRise = .03f;

    readonly string name;
    readonly Typeface face;
    readonly Dictionary<(Rune, float, Lean), Letter> letters = [];
    float tracking;

    Lettering(string typeface)
    {
        name = typeface;
        face = new(typeface);
    }

    internal bool HasEdge { get; private init; }

    /// <summary>The distance from one line to the next, as a fraction of the letter size.</summary>
    public float LineHeight => face.LineHeight;

    internal float CapitalHeight => face.CapitalHeight;

    /// <summary>The space before the first letter, which is half of the space between two letters.</summary>
    internal float Margin => tracking / 2;

    internal float Advance(Rune letter) => face.Advance(letter) + tracking;

    /// <summary>Returns the width of a text without tags, measured from the start of its line.</summary>
    internal float Length(ReadOnlySpan<char> text, float size)
    {
        var width = 0f;
        foreach (var letter in text.EnumerateRunes())
            width += Advance(letter);
        return width * size;
    }

    internal Letter Letter(Rune letter, float size, Lean lean)
    {
        if (!letters.TryGetValue((letter, size, lean), out var result))
            letters[(letter, size, lean)] = result = Draw(letter, size, lean);
        return result;
    }

    Letter Draw(Rune letter, float size, Lean lean)
    {
        var outline = face.Outline(letter, size);
        if (outline.IsEmpty)
            return new(null, null);
        if (lean != Lean.None)
            outline.Transform(Leaning(letter, size, lean));
        var title = $"letter/{name}/{Numbers.Text(size)}/{lean}/{letter.Value:X}";
        if (!HasEdge)
            return new(null, Picture(title, outline, stroke: 0, drop: 0));
        // Small letters are made less bold, because their gaps would close otherwise. Their outline is thicker in
        // proportion, because it would disappear otherwise.
        var swell = size * (size < 26 ? .02f : .05f);
        var edge = Math.Max(1.8f, size * (size < 32 ? .1f : .085f));
        return new(
            Picture(title + "/edge", outline, swell + 2 * edge, drop: Math.Max(1.2f, size * .07f)),
            Picture(title, outline, swell, drop: 0)
        );
    }

    /// <summary>Rotates a letter around its centre, and moves it slightly up or down.</summary>
    SKMatrix Leaning(Rune letter, float size, Lean lean)
    {
        var direction = lean == Lean.Left ? -1 : 1;
        return SKMatrix
            .CreateRotationDegrees(direction * LeanDegrees, face.Advance(letter) * size / 2, -CapitalHeight * size / 2)
            .PostConcat(SKMatrix.CreateTranslation(0, direction * LeanRise * size));
    }

    /// <summary>
    /// Creates the picture of a shape, filled and widened by a round pen. If <paramref name="drop"/> isn't 0, the shape
    /// is drawn a second time that much lower, as a shadow.
    /// </summary>
    static Picture Picture(string title, SKPath outline, float stroke, float drop)
    {
        var bounds = outline.TightBounds;
        bounds.Inflate(stroke / 2 + 1, stroke / 2 + 1);
        bounds.Bottom += drop;
        // The bounds are rounded to whole units, so that every letter is aligned to the pixels in the same way.
        bounds = new(
            MathF.Floor(bounds.Left),
            MathF.Floor(bounds.Top),
            MathF.Ceiling(bounds.Right),
            MathF.Ceiling(bounds.Bottom)
        );
        return Pictures.FromPainting(
            title,
            new(bounds.Width, bounds.Height),
            new(-bounds.Left / bounds.Width, bounds.Bottom / bounds.Height),
            canvas =>
            {
                using var paint = new SKPaint
                {
                    IsAntialias = true,
                    Color = SKColors.White,
                    StrokeWidth = stroke,
                    StrokeJoin = SKStrokeJoin.Round,
                };
                if (stroke > 0)
                    paint.Style = SKPaintStyle.StrokeAndFill;
                canvas.Translate(-bounds.Left, -bounds.Top);
                canvas.DrawPath(outline, paint);
                if (drop == 0)
                    return;
                canvas.Translate(0, drop);
                canvas.DrawPath(outline, paint);
            }
        );
    }
}
