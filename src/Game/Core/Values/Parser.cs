namespace Kettlorum.Game.Core;

public static class Parser
{
    /// <summary>The value of that very name, or number 0, which need not have a name.</summary>
    public static T StringToEnum<T>(string? value)
        where T : struct, Enum => StringToEnum<T>(value, out _);

    public static T StringToEnum<T>(string? value, out bool success)
        where T : struct, Enum
    {
        // Enum.TryParse alone would take "3", " Usa" and "Usa, Japan" too.
        value ??= "";
        success = Enum.IsDefined(typeof(T), value);
        return success ? Enum.Parse<T>(value) : default;
    }
}
