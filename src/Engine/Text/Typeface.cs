using System.Text;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// One of the embedded typefaces. All measurements are fractions of the letter size, so text can be scaled after it has
/// been laid out.
/// </summary>
sealed class Typeface
{
    /// <summary>
    /// The font size at which outlines are read from the file. It's large, so that hardly any precision is lost to
    /// rounding.
    /// </summary>
    const float Em = 2048;

    readonly string name;
    readonly SKFont font;
    readonly Dictionary<Rune, float> advances = [];

    internal Typeface(string name)
    {
        this.name = name;
        using var file =
            typeof(Typeface).Assembly.GetManifestResourceStream(name + ".ttf")
            ?? throw new FileNotFoundException($"The typeface '{name}' is not embedded in the program.");
        font = new(SKTypeface.FromStream(file), Em) { Hinting = SKFontHinting.None, LinearMetrics = true };
        LineHeight = font.Spacing / Em;
        CapitalHeight = font.Metrics.CapHeight / Em;
    }

    /// <summary>The distance from one baseline to the next.</summary>
    internal float LineHeight { get; }

    internal float CapitalHeight { get; }

    /// <summary>Returns the distance from the start of this letter to the start of the next.</summary>
    internal float Advance(Rune letter)
    {
        if (!advances.TryGetValue(letter, out var advance))
            advances[letter] = advance = font.GetGlyphWidths([Glyph(letter)])[0] / Em;
        return advance;
    }

    /// <summary>Returns the outline of a letter. It starts at (0,0) on the baseline, and y points down.</summary>
    internal SKPath Outline(Rune letter, float size)
    {
        using var shape = Glyph(letter) is not 0 and var glyph ? font.GetGlyphPath(glyph) ?? new() : Box(letter);
        var outline = new SKPath();
        shape.Transform(SKMatrix.CreateScale(size / Em, size / Em), outline);
        return outline;
    }

    /// <summary>Returns an empty box, which is shown for a letter that the typeface doesn't have.</summary>
    SKPath Box(Rune letter)
    {
        const float Wall = Em * .08f;
        var box = new SKRect(Wall, -CapitalHeight * Em, Advance(letter) * Em - Wall, 0);
        using var path = new SKPathBuilder();
        path.AddRect(box, SKPathDirection.Clockwise);
        path.AddRect(SKRect.Inflate(box, -Wall, -Wall), SKPathDirection.CounterClockwise);
        return path.Detach();
    }

    ushort Glyph(Rune letter)
    {
        var glyph = font.GetGlyph(letter.Value);
        if (glyph == 0)
            Log.WarnOnce($"{name} has no letter '{letter}' (U+{letter.Value:X4}), so a box is shown instead.");
        return glyph;
    }
}
