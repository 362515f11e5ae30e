using System.Text.RegularExpressions;

namespace Kettlorum.Tests.Core;

/// <summary>Checks all texts against content/texts/glossary.json.</summary>
public class GlossaryTests
{
    /// <param name="Names">The names of each thing, by language, as patterns.</param>
    /// <param name="Never">For each language, patterns that no text may contain, with the reason.</param>
    sealed record Glossary(
        IReadOnlyList<Dictionary<string, string>> Names,
        Dictionary<string, Dictionary<string, string>> Never
    );

    static readonly Glossary glossary = Content.Read<Glossary>("texts/glossary.json");

    static Dictionary<string, string> Read(string table) => Content.Read<Dictionary<string, string>>(table);

    [Theory]
    [InlineData("es")]
    [InlineData("pt")]
    [InlineData("fr")]
    [InlineData("de")]
    [InlineData("it")]
    public void Texts_use_the_names_of_the_glossary_and_no_forbidden_words(string language)
    {
        var problems = new List<string>();
        foreach (var table in Content.Files($"texts/{language}"))
        {
            var file = Path.GetFileName(table);
            var texts = Read(table);
            foreach (var (id, text) in texts)
            foreach (var (pattern, reason) in glossary.Never[language])
                if (Regex.Match(text, pattern, RegexOptions.IgnoreCase) is { Success: true } found)
                    problems.Add($"{table}, {id}: '{found.Value}': {reason}.");
            // A cafe's own texts may use other names, for example in a joke.
            if (File.Exists(Content.PathOf($"cafes/{file}")))
                continue;
            foreach (var (id, english) in Read($"texts/en/{file}"))
            foreach (var name in glossary.Names)
                if (Says(english, name["en"]) && !Says(texts[id], name[language]))
                    problems.Add(
                        $"{table}, {id}: '{texts[id]}' has another name for '{english}' than '{name[language]}'."
                    );
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>
    /// Returns true if the text matches the pattern. Placeholders are ignored, because their names aren't shown.
    /// </summary>
    static bool Says(string text, string pattern) =>
        Regex.IsMatch(Regex.Replace(text, @"\[\w+\]", ""), pattern, RegexOptions.IgnoreCase);
}
