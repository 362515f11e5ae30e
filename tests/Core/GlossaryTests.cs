using System.Text.RegularExpressions;

namespace Kettlorum.Tests.Core;

/// <summary>What content/texts/glossary.json asks of all texts.</summary>
public class GlossaryTests
{
    /// <param name="Names">Of each thing, by language.</param>
    /// <param name="Never">By language: what is not said, and why.</param>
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
    public void One_thing_has_one_name_and_nobody_is_offended(string language)
    {
        var faults = new List<string>();
        foreach (var table in Content.Files($"texts/{language}"))
        {
            var (file, texts) = (Path.GetFileName(table), Read(table));
            foreach (var (id, text) in texts)
            foreach (var (pattern, why) in glossary.Never[language])
                if (Regex.Match(text, pattern, RegexOptions.IgnoreCase) is { Success: true } found)
                    faults.Add($"{table}, {id}: '{found.Value}': {why}.");
            // A cafe's own table may joke.
            if (File.Exists(Content.PathOf($"cafes/{file}")))
                continue;
            foreach (var (id, english) in Read($"texts/en/{file}"))
            foreach (var name in glossary.Names)
                if (Says(english, name["en"]) && !Says(texts[id], name[language]))
                    faults.Add(
                        $"{table}, {id}: '{texts[id]}' has another name for '{english}' than '{name[language]}'."
                    );
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>What is put in later has a name of its own.</summary>
    static bool Says(string text, string pattern) =>
        Regex.IsMatch(Regex.Replace(text, @"\[\w+\]", ""), pattern, RegexOptions.IgnoreCase);
}
