using System.Globalization;

namespace Kettlorum.Tools;

/// <summary>The options from the command line.</summary>
sealed record Options(
    string Folder,
    IReadOnlyList<string> Names,
    int Width,
    int Height,
    int Frames,
    string Language,
    string? Old
)
{
    /// <summary>Reads the command line. Returns null if it is invalid.</summary>
    internal static Options? Read(string[] arguments)
    {
        var (width, height, frames, language) = (1280, 720, 0, "en");
        var words = new List<string>();
        string? old = null;
        for (var i = 0; i < arguments.Length; i++)
        {
            if (!arguments[i].StartsWith("--", StringComparison.Ordinal))
                words.Add(arguments[i]);
            else if (i + 1 == arguments.Length)
                return null;
            else if (arguments[i] == "--language")
                language = arguments[++i];
            else if (arguments[i] == "--compare")
                old = arguments[++i];
            else if (arguments[i] == "--measure" && Number(arguments[++i], out frames))
                continue;
            else if (
                arguments[i] == "--size"
                && arguments[++i].Split('x') is [var wide, var high]
                && Number(wide, out width)
                && Number(high, out height)
            )
                continue;
            else
                return null;
        }
        return words.Count == 0 ? null : new(words[0], words[1..], width, height, frames, language, old);

        static bool Number(string text, out int number) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number) && number > 0;
    }

    internal bool Wants(string page) => Names.Count == 0 || Names.Any(name => Fits(name, page));

    internal static bool Fits(string name, string page) =>
        name.EndsWith('*') ? page.StartsWith(name[..^1], StringComparison.Ordinal) : page == name;
}
