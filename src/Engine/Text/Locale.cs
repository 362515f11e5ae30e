namespace Kettlorum.Engine;

/// <summary>
/// The language of the player's system. The game doesn't use .NET's own cultures, which are disabled so that numbers
/// are always written in the same way.
/// </summary>
public static class Locale
{
    /// <summary>
    /// The name of the language, such as "es" or "pt-BR". Empty if it's unknown. On Linux, it's read from environment
    /// variables. On other systems, the host has to set it before the game starts.
    /// </summary>
    public static string Name { get; set; } = Find();

    /// <summary>Returns the language without its country, such as "pt" for "pt-BR".</summary>
    public static string Language(string name) => name.Split('-')[0];

    static string Find()
    {
        foreach (var variable in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } name)
                return Tidy(name);
        return "";
    }

    /// <summary>Turns "pt_BR.UTF-8" into "pt-BR". Returns "" for "C" and "POSIX", which aren't languages.</summary>
    public static string Tidy(string name) =>
        name.Split('.', '@')[0] is var plain and not ("C" or "POSIX") ? plain.Replace('_', '-') : "";
}
