using System.Globalization;

namespace Kettlorum.Engine;

/// <summary>Red, green, blue and opacity, each from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>Parses "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Color Hex(string hex) =>
        TryHex(hex, out var colour)
            ? colour
            : throw new FormatException($"'{hex}' is not a colour: write #RRGGBB or #RRGGBBAA.");

    public static bool TryHex(ReadOnlySpan<char> hex, out Color colour)
    {
        colour = default;
        var digits = hex.TrimStart('#');
        if (
            digits.Length is not (6 or 8)
            || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)
        )
            return false;
        if (digits.Length == 6)
            bits = bits << 8 | 0xff;
        colour = new((bits >> 24) / 255f, (bits >> 16 & 0xff) / 255f, (bits >> 8 & 0xff) / 255f, (bits & 0xff) / 255f);
        return true;
    }

    public static Color Lerp(Color a, Color b, float fraction) => new(Vector4.Lerp(a.Vector, b.Vector, fraction));

    public Color Fade(float opacity) => this with { A = A * opacity };

    public static Color operator *(Color a, Color b) => new(a.Vector * b.Vector);

    Color(Vector4 v)
        : this(v.X, v.Y, v.Z, v.W) { }

    Vector4 Vector => new(R, G, B, A);
}
