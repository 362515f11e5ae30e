namespace Kettlorum.Game.Core;

/// <summary>
/// All texts that the player reads, by identifier, in the player's language. If a text is missing, its identifier is
/// shown, so that nothing is ever blank.
/// </summary>
public sealed partial class LocalizationManager : OnePerGame<LocalizationManager>
{
    /// <summary>
    /// Texts have double braces around important words. This replaces the opening ones with a colour.
    /// </summary>
    public static readonly LocalizationReplaceDTO L_BOLD = new("{{", "<color=brown>");

    /// <summary>Replaces the closing double braces.</summary>
    public static readonly LocalizationReplaceDTO R_BOLD = new("}}", "</color>");

    /// <summary>A placeholder for the name of the current season in old texts.</summary>
    const string SeasonPlaceholder = "[Christmas]";
    const string SeasonId = "chr22_ev_title_scr1";

    readonly HashSet<string> reportedIds = [];
    Dictionary<string, string> texts = [];

    public IReadOnlyCollection<string> Identifiers => texts.Keys;

    /// <summary>Calls back immediately, because the constructor has already loaded the texts.</summary>
    public void Load(Action? callback) => callback?.Invoke();

    public string GetText(string identifier, params ReadOnlySpan<LocalizationReplaceDTO> replaces) =>
        Replace(FindWithSeason(identifier), replaces);

    public string GetText(LocalizeOptions localizeOptions, params ReadOnlySpan<LocalizationReplaceDTO> replaces) =>
        ApplyOptions(GetText(localizeOptions.identifier, replaces), localizeOptions);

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

    /// <summary>Replaces the placeholders in a text that has already been looked up, and shows it.</summary>
    public void LocalizeJustText(
        Label txt,
        string text,
        bool uppercase,
        params ReadOnlySpan<LocalizationReplaceDTO> replaces
    ) => txt.Text = ApplyOptions(Replace(text, replaces), new LocalizeOptions("", uppercase));

    string FindWithSeason(string identifier)
    {
        var text = FindText(identifier);
        return text.Contains(SeasonPlaceholder) ? text.Replace(SeasonPlaceholder, FindText(SeasonId)) : text;
    }

    string FindText(string identifier)
    {
        var text = texts.TryGetValue(identifier, out var found) ? found : FindInBundles(identifier);
        if (text.Length > 0)
            return text;
        if (reportedIds.Add(identifier))
            Log.Error($"No text has the identifier '{identifier}', which is shown instead.");
        return identifier;
    }

    /// <summary>
    /// Replaces the placeholders one after the other. A replacement can therefore contain a later placeholder.
    /// </summary>
    static string Replace(string text, ReadOnlySpan<LocalizationReplaceDTO> replaces)
    {
        foreach (var (decoy, replace) in replaces)
            text = text.Replace(decoy, replace);
        return text;
    }

    static string ApplyOptions(string text, LocalizeOptions options) =>
        options.preffix + (options.uppercase ? Capitals(text) : text) + options.suffix;

    /// <summary>Converts a text to capitals. The German "ß" has no capital letter, so it becomes "SS".</summary>
    public static string Capitals(string text) => text.Replace("ß", "SS").ToUpperInvariant();
}
