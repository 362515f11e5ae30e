using System.Globalization;

namespace Kettlorum.Engine;

/// <summary>
/// Formats numbers the same way on every machine: use <see cref="Text(float)"/> for saves, and <see cref="Format"/> for
/// what the player reads.
/// </summary>
public static class Numbers
{
    static readonly PerGame<NumberFormatInfo> language = new(static () => NumberFormatInfo.InvariantInfo);

    /// <summary>The number format of the player's language, such as that of "1,500.5%" or "1.500,5 %".</summary>
    public static NumberFormatInfo Language => language.Value;

    /// <summary>
    /// Converts a number to a string with at most seven digits, which is the precision of a float. So 0.3 x 100 is
    /// "30".
    /// </summary>
    public static string Text(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static string Text(double value) => value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>Writes a number in groups of three digits, with at most two decimals.</summary>
    public static string Format(double value) => value.ToString("#,0.##", Language);

    /// <summary>Writes a fraction as a percentage: .425 is "42.5%".</summary>
    public static string Percent(double fraction) => Format(Math.Round(fraction * 100, 1)) + Language.PercentSymbol;

    /// <param name="example">The number 1500.5 as a percentage in the new format, such as "1,500.5%".</param>
    public static void SetFormat(string example) =>
        language.Value = new()
        {
            NumberGroupSeparator = example[1..2],
            NumberDecimalSeparator = example[5..6],
            PercentSymbol = example[7..],
        };
}
