using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Kettlorum.Engine;

/// <summary>
/// Parses the command line. If an argument is wrong or missing, prints the usage text and an error, and ends the
/// program with exit code 2.
/// </summary>
public sealed partial class CommandLine
{
    const int Misused = 2;
    const int ParentProcess = -1;

    readonly string usage;
    readonly Dictionary<string, string> options = [];
    readonly Queue<string> words = [];

    /// <param name="usage">
    /// The text that --help prints. The known options are read from it: each is the first word of a line. An option
    /// takes a value if another word follows after a single space, as in "  --language de   the language of the texts".
    /// </param>
    public CommandLine(string usage, params IEnumerable<string> arguments)
    {
        this.usage = usage;
        var knownOptions = OptionLine()
            .Matches(usage)
            .ToDictionary(static line => line.Groups[1].Value, static line => line.Groups[2].Success);
        // Scripts pass an empty argument if a variable isn't set. It counts as missing.
        var remaining = new Queue<string>(arguments.Where(static argument => argument.Length > 0));
        while (remaining.TryDequeue(out var argument))
            if (argument is "--help" or "-h")
                Exit(usage, 0);
            else if (argument == "--version")
                Exit($"Kettlorum {Device.Version}", 0);
            else if (!argument.StartsWith('-'))
                words.Enqueue(argument);
            else if (!knownOptions.TryGetValue(argument, out var takesValue))
                throw Wrong($"Unknown option '{argument}'.");
            else if (!takesValue)
                options[argument] = "";
            else if (remaining.TryDequeue(out var value) && !value.StartsWith("--", StringComparison.Ordinal))
                options[argument] = value;
            else
                throw Wrong($"The value of '{argument}' is missing.");
    }

    [GeneratedRegex(@"^ *(--[\w-]+)( \S+)?", RegexOptions.Multiline)]
    private static partial Regex OptionLine();

    public bool Has(string option) => options.ContainsKey(option);

    /// <summary>The value of an option, or null if it wasn't given.</summary>
    public string? this[string option] => options.GetValueOrDefault(option);

    /// <summary>
    /// The value of an option that takes a whole number above 0, or null if the option wasn't given. If the value is
    /// anything else, ends the program with an error.
    /// </summary>
    public int? NumberOf(string option) => this[option] is { } value ? Number(value) : null;

    /// <summary>Returns the next argument that isn't an option, or null if there are no more.</summary>
    public string? Next() => words.TryDequeue(out var word) ? word : null;

    /// <summary>
    /// Returns the next argument that isn't an option. If there are no more, ends the program with an error.
    /// </summary>
    /// <param name="name">The name of the argument in the usage text, for the error message.</param>
    public string Need(string name) => Next() ?? throw Wrong($"{name} is missing.");

    /// <summary>Ends the program with an error if any arguments are left.</summary>
    public void End()
    {
        if (Next() is { } word)
            throw Wrong($"Unknown argument '{word}'.");
    }

    /// <summary>Parses a whole number above 0. For anything else, ends the program with an error.</summary>
    public int Number(string text) =>
        TryRead(text, out var number) && number > 0 ? number : throw Wrong($"'{text}' isn't a whole number above 0.");

    /// <summary>
    /// Parses a list of numbers and ranges, such as "9,10,37-40". For anything else, ends the program with an error.
    /// </summary>
    public int[] Numbers(string text)
    {
        List<int> numbers = [];
        foreach (var part in text.Split(','))
            if (
                part.Split('-') is { Length: < 3 } ends
                && TryRead(ends[0], out var first)
                && TryRead(ends[^1], out var last)
                && first <= last
            )
                numbers.AddRange(Enumerable.Range(first, last - first + 1));
            else
                throw Wrong($"'{text}' isn't a list of numbers such as 9,10,37-40.");
        return [.. numbers];
    }

    /// <summary>Returns the path if the file exists. Otherwise, ends the program with an error.</summary>
    public string ExistingFile(string path) => File.Exists(path) ? path : throw Wrong($"There is no file '{path}'.");

    static bool TryRead(string text, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    /// <summary>
    /// Prints the usage text and an error, and ends the program. The error comes last, because the usage text may be
    /// longer than the terminal is high. This method never returns, but callers write <c>throw Wrong(...)</c>, because
    /// the compiler doesn't know that.
    /// </summary>
    public Exception Wrong(string message)
    {
        Exit($"{usage}\n\n{message}", Misused);
        return new ArgumentException(message);
    }

    static void Exit(string text, int code)
    {
        // On Windows, a program with a window has no console of its own. This connects it to the console from which it
        // was started, so that the text can be read there.
        if (OperatingSystem.IsWindows() && Console.OpenStandardOutput() == Stream.Null)
            _ = AttachConsole(ParentProcess);
        (code == 0 ? Console.Out : Console.Error).WriteLine(text);
        Environment.Exit(code);
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);
}
