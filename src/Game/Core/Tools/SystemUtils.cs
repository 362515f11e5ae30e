using System.Text.RegularExpressions;

namespace Kettlorum.Game.Core;

public static partial class SystemUtils
{
    /// <summary>
    /// Returns the API level of the operating system, which decides whether some features are offered, or -1 if there
    /// is none. Only Android has API levels.
    /// </summary>
    public static int GetAndroidVersion() =>
        ApiLevel().Match(Device.System) is { Success: true } found ? int.Parse(found.Groups[1].ValueSpan) : -1;

    [GeneratedRegex("API-([0-9]{2})")]
    private static partial Regex ApiLevel();
}
