namespace Kettlorum.Engine;

/// <summary>
/// The language of the player's system. .NET's own cultures are switched off, so that numbers are always written the
/// same way.
/// </summary>
public static class Locale
{
    /// <summary>
    /// A name such as "es" or "pt-BR", or "" if it's unknown. Only Linux provides it in environment variables. On other
    /// systems, the host has to set it before the game starts.
    /// </summary>
    public static string Name { get; set; } = Find();

    /// <summary>The language without its country, such as "pt".</summary>
    public static string Language(string name) => name.Split('-')[0];

    static string Find()
    {
        foreach (var variable in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } name)
                return Tidy(name);
        return "";
    }

    /// <summary>Turns "pt_BR.UTF-8" into "pt-BR". Returns "" for "C" and "POSIX", which aren't languages.</summary>
    internal static string Tidy(string name) =>
        name.Split('.', '@')[0] is var plain and not ("C" or "POSIX") ? plain.Replace('_', '-') : "";
}
