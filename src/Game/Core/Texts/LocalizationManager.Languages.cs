namespace Kettlorum.Game.Core;

/// <summary>The languages that a system may speak, by the names that content knows them under.</summary>
public enum SystemLanguage
{
    English,
    Spanish,
    Portuguese,
    Italian,
    French,
    German,
    Japanese,
    Russian,
    Indonesian,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    Korean,
    Thai,
    Dutch,
}

public sealed partial class LocalizationManager
{
    /// <summary>A language that the game speaks.</summary>
    /// <param name="system_language">Chooses texts of bundles, and pictures with words in them.</param>
    /// <param name="LocaleName">Chooses the language by the player's system: "es". Names the folder of its texts, too.</param>
    /// <param name="Name">As its speakers call it.</param>
    /// <param name="is_eastern">Offers are laid out another way.</param>
    /// <param name="Numbers">How it writes one and a half thousand per cent.</param>
    /// <param name="Money">"1 $" where it puts the sign of any currency. Without it, each currency is written as at home.</param>
    public sealed record LanguageDTO(
        SystemLanguage system_language,
        string LocaleName,
        string Name,
        bool is_eastern = false,
        string Numbers = "1,500.5%",
        string Money = ""
    );

    /// <summary>Where the choice is kept. It belongs to this machine, and is needed before the saves are loaded.</summary>
    internal const string ChoiceKey = "language";

    readonly LanguageDTO[] languages =
        Content.Try("texts/languages.json", Content.Read<LanguageDTO[]>)
        ?? [new(SystemLanguage.English, "en", "English")];
    LanguageDTO language;

    public LocalizationManager()
    {
        language = Choose(Preferences.Player.Text(ChoiceKey, Locale.Name));
        ReadTexts();
    }

    public List<LanguageDTO> Languages => [.. languages];

    public SystemLanguage GetSystemLanguage() => language.system_language;

    public bool IsEastern() => language.is_eastern;

    internal string Money => language.Money;

    /// <summary>The player's choice, from now on. Until then, he is spoken to in the language of his system.</summary>
    public void SetSystemLanguage(SystemLanguage lenguage)
    {
        language = languages.LastOrDefault(known => known.system_language == lenguage) ?? language;
        Preferences.Player.Set(ChoiceKey, language.LocaleName);
        if (SaveManager.Exists)
            SaveManager.instance.Save(saveCloud: false, "language");
        ReadTexts();
    }

    /// <summary>Whoever speaks another Spanish than ours still rather reads Spanish.</summary>
    LanguageDTO Choose(string locale) =>
        languages.LastOrDefault(known => known.LocaleName == locale)
        ?? languages.LastOrDefault(known => known.LocaleName == Locale.Language(locale))
        ?? languages[0];

    /// <summary>What nobody has translated yet speaks the first language.</summary>
    void ReadTexts()
    {
        texts = Merge([.. new[] { languages[0], language }.Distinct().SelectMany(Read)]);
        Numbers.Speak(language.Numbers);
    }

    /// <summary>All tables of a language, one for each part of the game. One that somebody has broken leaves its texts to the first language.</summary>
    static IEnumerable<Dictionary<string, string>> Read(LanguageDTO language) =>
        Content.ReadAll<Dictionary<string, string>>($"texts/{language.LocaleName}");

    /// <summary>A later table has the word. As long as they are the same tables, all games share what was made of them.</summary>
    static Dictionary<string, string> Merge(List<Dictionary<string, string>> tables)
    {
        if (merged.Tables.SequenceEqual(tables))
            return merged.Texts;
        merged = (tables, []);
        foreach (var (identifier, text) in tables.SelectMany(static table => table))
            if (text is { Length: > 0 })
                merged.Texts[identifier] = text;
        return merged.Texts;
    }

    static (List<Dictionary<string, string>> Tables, Dictionary<string, string> Texts) merged = ([], []);
}
