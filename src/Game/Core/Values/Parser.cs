namespace Kettlorum.Game.Core;

public static class Parser
{
    /// <summary>
    /// Returns the value with exactly this name. If there is none, it returns 0, even if the enum has no name for that.
    /// </summary>
    public static T StringToEnum<T>(string? value)
        where T : struct, Enum => StringToEnum<T>(value, out _);

    public static T StringToEnum<T>(string? value, out bool success)
        where T : struct, Enum
    {
        // Enum.TryParse alone would also accept "3", " Usa" and "Usa, Japan".
        value ??= "";
        success = Enum.IsDefined(typeof(T), value);
        return success ? Enum.Parse<T>(value) : default;
    }
}
