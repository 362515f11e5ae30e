namespace Kettlorum.Game.Unused;

/// <summary>
/// Sets the text of a label when the scene starts. The text isn't updated if the player changes the language.
/// </summary>
public sealed class UiLocalizedText : Component
{
    public string identifier = "";
    public string preffix = "";
    public string suffix = "";
    public bool uppercase;

    protected override void Started() =>
        LocalizationManager.instance.LocalizeText(Object.GetRequired<Label>(), identifier, uppercase, preffix, suffix);
}

/// <summary>
/// Sets the text of a label to several texts in a row, either all on one line or each on a line of its own. Only the
/// first can be converted to capitals.
/// </summary>
public sealed class UiLocalizedTextConcat : Component
{
    public IReadOnlyList<string> identifiers = [];
    public bool break_line;
    public bool uppercase;

    protected override void Started()
    {
        if (identifiers.Count == 0)
            return;
        var localization = LocalizationManager.instance;
        var others = identifiers
            .Skip(1)
            .Select(identifier => (break_line ? "\n" : "") + localization.GetText(identifier));
        localization.LocalizeText(
            Object.GetRequired<Label>(),
            identifiers[0],
            uppercase,
            suffix: string.Concat(others)
        );
    }
}

/// <summary>Sets the text of a label after replacing its placeholders.</summary>
public sealed class UiLocalizedTextReplaces : Component
{
    public string identifier = "";
    public LocalizationReplaceDTO[] replaces = [];
    public bool uppercase;

    protected override void Started() =>
        LocalizationManager.instance.LocalizeText(Object.GetRequired<Label>(), identifier, uppercase, replaces);
}

/// <summary>Logs all text identifiers, to help developers find one.</summary>
public sealed class UiLocalizateText : Component
{
    protected override void Started()
    {
        foreach (var identifier in LocalizationManager.instance.Identifiers)
            MyLogger.Log(identifier);
    }
}
