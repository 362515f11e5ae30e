using System.Text.RegularExpressions;

namespace Kettlorum.Game.Core;

public static partial class SystemUtils
{
    /// <summary>The generation of the system, by which some features are offered; -1 when it tells none. It counts as phones do.</summary>
    public static int GetAndroidVersion() =>
        ApiLevel().Match(Device.System) is { Success: true } found ? int.Parse(found.Groups[1].ValueSpan) : -1;

    [GeneratedRegex("API-([0-9]{2})")]
    private static partial Regex ApiLevel();
}
