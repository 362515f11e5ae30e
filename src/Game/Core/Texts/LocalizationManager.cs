namespace Kettlorum.Game.Core;

/// <summary>
/// Every word that the player reads, by its identifier, in his own language. What has no text shows its identifier, so nothing is ever
/// blank.
/// </summary>
public sealed partial class LocalizationManager : OnePerGame<LocalizationManager>
{
    /// <summary>Texts mark what matters with double braces, and these two turn them into a colour.</summary>
    public static readonly LocalizationReplaceDTO L_BOLD = new("{{", "<color=brown>");
    public static readonly LocalizationReplaceDTO R_BOLD = new("}}", "</color>");

    /// <summary>Stands in old texts for the name of this year's season.</summary>
    const string Season = "[Christmas]";
    const string SeasonId = "chr22_ev_title_scr1";

    readonly HashSet<string> missed = [];
    Dictionary<string, string> texts = [];

    public IReadOnlyCollection<string> Identifiers => texts.Keys;

    /// <summary>The texts are there from the beginning, so whoever waits for them need not.</summary>
    public void Load(Action? callback) => callback?.Invoke();

    public string GetText(string identifier, params ReadOnlySpan<LocalizationReplaceDTO> replaces) =>
        Replace(FindWithSeason(identifier), replaces);

    public string GetText(LocalizeOptions localizeOptions, params ReadOnlySpan<LocalizationReplaceDTO> replaces) =>
        Dress(GetText(localizeOptions.identifier, replaces), localizeOptions);

    public void LocalizeText(
        Label txt,
        string identifier,
        bool uppercase = false,
        string preffix = "",
        string suffix = ""
    ) => LocalizeText(txt, new LocalizeOptions(identifier, uppercase, preffix, suffix));

    public void LocalizeText(
        Label txt,
        string identifier,
        bool uppercase,
        params ReadOnlySpan<LocalizationReplaceDTO> replaces
    ) => LocalizeText(txt, new LocalizeOptions(identifier, uppercase), replaces);

    public void LocalizeText(
        Label txt,
        LocalizeOptions localizeOptions,
        params ReadOnlySpan<LocalizationReplaceDTO> replaces
    ) => txt.Text = GetText(localizeOptions, replaces);

    /// <summary>Fills the gaps of a text that is already at hand, and shows it.</summary>
    public void LocalizeJustText(
        Label txt,
        string text,
        bool uppercase,
        params ReadOnlySpan<LocalizationReplaceDTO> replaces
    ) => txt.Text = Dress(Replace(text, replaces), new LocalizeOptions("", uppercase));

    string FindWithSeason(string identifier)
    {
        var text = FindText(identifier);
        return text.Contains(Season) ? text.Replace(Season, FindText(SeasonId)) : text;
    }

    string FindText(string identifier)
    {
        var text = texts.TryGetValue(identifier, out var own) ? own : FindInBundles(identifier);
        if (text.Length > 0)
            return text;
        if (missed.Add(identifier))
            Log.Error($"There is no text '{identifier}'.");
        return identifier;
    }

    /// <summary>One after the other: a later one finds what an earlier one has put there.</summary>
    static string Replace(string text, ReadOnlySpan<LocalizationReplaceDTO> replaces)
    {
        foreach (var (decoy, replace) in replaces)
            text = text.Replace(decoy, replace);
        return text;
    }

    static string Dress(string text, LocalizeOptions options) =>
        options.preffix + (options.uppercase ? Capitals(text) : text) + options.suffix;

    /// <summary>All in capitals, of which German has none for its "ß".</summary>
    public static string Capitals(string text) => text.Replace("ß", "SS").ToUpperInvariant();
}
