namespace Kettlorum.Game.Unused;

/// <summary>A label that says a text as soon as it is there. It does not follow a change of language.</summary>
public sealed class UiLocalizedText : Component
{
    public string identifier = "";
    public string preffix = "";
    public string suffix = "";
    public bool uppercase;

    protected override void Started() =>
        LocalizationManager.instance.LocalizeText(Object.Need<Label>(), identifier, uppercase, preffix, suffix);
}

/// <summary>A label that says several texts, one after the other or one below the other. Capitals are for the first alone.</summary>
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
        localization.LocalizeText(Object.Need<Label>(), identifiers[0], uppercase, suffix: string.Concat(others));
    }
}

/// <summary>A label that says a text with something put in.</summary>
public sealed class UiLocalizedTextReplaces : Component
{
    public string identifier = "";
    public LocalizationReplaceDTO[] replaces = [];
    public bool uppercase;

    protected override void Started() =>
        LocalizationManager.instance.LocalizeText(Object.Need<Label>(), identifier, uppercase, replaces);
}

/// <summary>For whoever looks for a text: notes every identifier there is.</summary>
public sealed class UiLocalizateText : Component
{
    protected override void Started()
    {
        foreach (var identifier in LocalizationManager.instance.Identifiers)
            MyLogger.Log(identifier);
    }
}
