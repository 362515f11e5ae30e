using System.Globalization;

namespace Kettlorum.Engine;

/// <summary>One way to write numbers, in texts and saves, on every machine.</summary>
public static class Numbers
{
    /// <summary>Seven digits, which is what single precision knows: 0.3 x 100 is "30".</summary>
    public static string Text(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static string Text(double value) => value.ToString("G7", CultureInfo.InvariantCulture);
}
