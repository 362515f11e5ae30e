using System.Globalization;
using System.Numerics;

namespace Kettlorum.Game.Core;

/// <summary>Arithmetic that many rules share.</summary>
public static class NumberUtils
{
    public static bool IsDecimal(float number) => MathF.Ceiling(number) != MathF.Floor(number);

    /// <summary>Returns the greatest common divisor. For 0 and 0, it's 0.</summary>
    public static int GCD(int a, int b)
    {
        while (b != 0)
            (a, b) = (b, a % b);
        return a;
    }

    /// <summary>
    /// Converts a value from one range to another. Values outside the first range end up outside the second.
    /// </summary>
    public static float Remap(float value, float from1, float to1, float from2, float to2) =>
        (value - from1) / (to1 - from1) * (to2 - from2) + from2;

    /// <summary>Returns how far a point is along the line from a to b: 0 at a, 1 at b.</summary>
    public static float InverseLerp(Vector3 a, Vector3 b, Vector3 value) =>
        Vector3.Dot(value - a, b - a) / Vector3.Dot(b - a, b - a);

    public static bool AlmostEquals(float value1, float value2, float precision = .0001f) =>
        MathF.Abs(value1 - value2) <= precision;

    /// <summary>Returns a number from 0 to 1, both included, in steps of a millionth.</summary>
    public static float NextFloat(this Random rng) => rng.Next(1_000_001) / 1_000_000f;

    public static float NextFloat(this Random rng, float min, float max) => (max - min) * rng.NextFloat() + min;

    /// <summary>Formats a number so that it fits on a button: 1500 becomes "1.5k".</summary>
    public static string GetNiceNumber(float n) =>
        n < 1000 ? Numbers.Text(n) : (n / 1000).ToString("0.#", CultureInfo.InvariantCulture) + "k";

    /// <summary>
    /// Returns the remainder of a division, with the sign of b. So one step back from the first of five elements leads
    /// to the last.
    /// </summary>
    public static int Mod(int a, int b) => a - b * (int)Math.Floor((double)a / b);

    /// <summary>Parses an integer. Apart from the digits, only a sign is allowed.</summary>
    public static int TryParse(string? value, int _default) => Parse(value, out int number) ? number : _default;

    /// <summary>Parses a number. The decimal mark is always a point, whatever the player's language.</summary>
    public static float TryParse(string? value, float _default) => Parse(value, out float number) ? number : _default;

    internal static bool Parse(string? text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    // float.TryParse accepts "NaN" and "Infinity", which can't be a price.
    internal static bool Parse(string? text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
