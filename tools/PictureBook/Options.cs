/*
 * Turns the command line into a checked, immutable set of options, and decides which pages the
 * user asked for. Read takes the folder first, then the page names, then the named options with
 * their defaults, and throws the error made by the command line parser if a size or language is
 * unusable. Wants applies the names to a page through Fits, and Comparison uses it to ignore old
 * pages that weren't requested.
 */
using Kettlorum.Engine;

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
    internal static Options Read(string[] args)
    {
        var arguments = new CommandLine(
            """
            Draws the pages of the picture book to PNG files: the game's screens, in the states that matter.

            Usage: PictureBook OUT [PAGE...] [option...]

              OUT                The folder for the files.
              PAGE               The name of a page, or its beginning and *. All pages if left out.
              --size 1280x720    The size of the window.
              --language en      The language of the texts.
              --measure FRAMES   Draws nothing, but prints what a frame of each page costs.
              --compare OLD      Lists the pages that look different from OLD, and saves both side by side in
                                 OUT/changes. OLD is a revision or a folder of pages. The pages of a revision are kept
                                 in OUT/old. To save the time of drawing them again, pass that folder as OLD.

            Example: dotnet run --project tools/PictureBook -- OUT "cafe-usa*" --size 2560x1440 --language de
            """,
            args
        );
        var folder = arguments.Need("OUT");
        List<string> names = [];
        // Collects page names until none is left. An empty list is valid and selects all pages.
        while (arguments.Next() is { } name)
            names.Add(name);
        var size = arguments["--size"] ?? "1280x720";
        // Exactly two parts are accepted: 1280x720 gives "1280" and "720", while 1280 or 1x2x3 is
        // rejected. Whether the parts are numbers is left to arguments.Number below.
        if (size.Split('x') is not [var width, var height])
            throw arguments.Wrong($"'{size}' isn't a size such as 1280x720.");
        var language = arguments["--language"] ?? "en";
        // A language counts as known if it has a folder of texts, so a new one needs no change
        // here.
        if (!Directory.Exists(Content.PathOf($"texts/{language}")))
            throw arguments.Wrong($"There are no texts in the language '{language}'.");
        // Frames is 0 without --measure, and Old is null without --compare.
        return new(
            folder,
            names,
            arguments.Number(width),
            arguments.Number(height),
            arguments.NumberOf("--measure") ?? 0,
            language,
            arguments["--compare"]
        );
    }

    internal bool Wants(string page) => Names.Count == 0 || Names.Any(name => Fits(name, page));

    /// <summary>
    /// Only a star at the end is a wildcard: "cafe-usa*" fits "cafe-usa" and "cafe-usa-night", but
    /// "cafe-usa" fits only itself. Upper and lower case are distinguished in both cases.
    /// </summary>
    internal static bool Fits(string name, string page) =>
        name.EndsWith('*') ? page.StartsWith(name[..^1], StringComparison.Ordinal) : page == name;
}
