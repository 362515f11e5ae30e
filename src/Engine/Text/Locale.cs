namespace Kettlorum.Engine;

/// <summary>The language in which the player's system speaks to him. The runtime itself is told to know none, so that numbers never change.</summary>
public static class Locale
{
    /// <summary>"es" or "pt-BR"; "" when the system does not say: only Linux does it in variables. Whoever knows better puts it here before the game starts.</summary>
    public static string Name { get; set; } = Find();

    /// <summary>The language without its country: "pt".</summary>
    public static string Language(string name) => name.Split('-')[0];

    static string Find()
    {
        foreach (var variable in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } name)
                return Tidy(name);
        return "";
    }

    /// <summary>From "pt_BR.UTF-8" to "pt-BR". "C" and "POSIX" are no languages.</summary>
    internal static string Tidy(string name) =>
        name.Split('.', '@')[0] is var plain and not ("C" or "POSIX") ? plain.Replace('_', '-') : "";
}
