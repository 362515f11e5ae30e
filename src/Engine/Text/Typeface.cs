using System.Text;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// One of the typefaces in the program. It measures in shares of the letter size, so whatever is set in it can be scaled afterwards.
/// </summary>
sealed class Typeface
{
    /// <summary>Large enough that the outlines lose nothing to rounding.</summary>
    const float Em = 2048;

    readonly string name;
    readonly SKFont font;
    readonly Dictionary<Rune, float> advances = [];

    internal Typeface(string name)
    {
        this.name = name;
        using var file =
            typeof(Typeface).Assembly.GetManifestResourceStream(name + ".ttf")
            ?? throw new FileNotFoundException($"The program carries no typeface '{name}'.");
        font = new(SKTypeface.FromStream(file), Em) { Hinting = SKFontHinting.None, LinearMetrics = true };
        LineHeight = font.Spacing / Em;
        CapitalHeight = font.Metrics.CapHeight / Em;
    }

    /// <summary>The way from one baseline to the next.</summary>
    internal float LineHeight { get; }

    internal float CapitalHeight { get; }

    /// <summary>How far the next letter stands from this one.</summary>
    internal float Advance(Rune letter)
    {
        if (!advances.TryGetValue(letter, out var advance))
            advances[letter] = advance = font.GetGlyphWidths([Glyph(letter)])[0] / Em;
        return advance;
    }

    /// <summary>The letter's shape with its pen point at (0,0), y down.</summary>
    internal SKPath Outline(Rune letter, float size)
    {
        using var shape = Glyph(letter) is not 0 and var glyph ? font.GetGlyphPath(glyph) ?? new() : Box(letter);
        var outline = new SKPath();
        shape.Transform(SKMatrix.CreateScale(size / Em, size / Em), outline);
        return outline;
    }

    /// <summary>Stands for a letter that the typeface lacks.</summary>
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
            Log.WarnOnce($"{name} has no letter '{letter}' (U+{letter.Value:X4}).");
        return glyph;
    }
}
