namespace Kettlorum.Game.Bot;

/// <summary>Generates names for cooks who have none, from content/bot_names.json.</summary>
public abstract class UsernameGenerator
{
    sealed record Table(string UsernameGenerator, NameGenerator NameGenerator, NicknameGenerator NicknameGenerator);

    static readonly PerGame<Table> table = new(static () => Content.Table<Table>("bot_names.json"));

    /// <summary>The generator that duels use.</summary>
    public static UsernameGenerator ForDuels =>
        table.Value.UsernameGenerator == nameof(Game.Bot.NameGenerator)
            ? table.Value.NameGenerator
            : table.Value.NicknameGenerator;

    /// <summary>The random number generator for the parts of a name that don't depend on the caller's seed.</summary>
    protected static Random rng => Chance.Shared;

    /// <param name="g">Decides most of the name.</param>
    public string Generate(Random? g = null) => Draw(g ?? rng);

    protected abstract string Draw(Random g);

    public static string FirstCharUpper(string text) =>
        text.Length == 0 ? "" : char.ToUpperInvariant(text[0]) + text[1..];

    protected static string GetRandomString(string[] texts) => texts[rng.Next(texts.Length)];
}

/// <summary>Generates names like "Salty Pipwick Kettlehook".</summary>
public sealed class NameGenerator : UsernameGenerator
{
    public string[] titleNameSyllables = [];
    public string[] firstNameSyllables = [];
    public string[] firstNameSuffixes = [];
    public string[] lastNameSyllables = [];
    public string[] lastNameSuffixes = [];
    public float chanceForTitle = .3f;
    public float chanceForFirstSuffix = .5f;
    public float chanceForLastSuffix = .5f;

    protected override string Draw(Random g)
    {
        var title = g.NextFloat() < chanceForTitle ? $"{FirstCharUpper(GetRandomString(titleNameSyllables))} " : "";
        return title
            + Part(g, firstNameSyllables, firstNameSuffixes, chanceForFirstSuffix)
            + " "
            + Part(g, lastNameSyllables, lastNameSuffixes, chanceForLastSuffix);
    }

    static string Part(Random g, string[] stems, string[] endings, float chance) =>
        FirstCharUpper(GetRandomString(stems)) + (g.NextFloat() < chance ? GetRandomString(endings) : "");
}

/// <summary>Generates names like "TidyOtter42".</summary>
public sealed class NicknameGenerator : UsernameGenerator
{
    public List<string> adjectives = [];
    public List<string> nouns = [];
    public float chanceForNumber = .5f;

    /// <summary>The name that is used if there are no words to choose from.</summary>
    public string fallback = "";

    protected override string Draw(Random g)
    {
        if (adjectives.Count == 0 || nouns.Count == 0)
            return fallback;
        var name = FirstCharUpper(adjectives[g.Next(adjectives.Count)]) + FirstCharUpper(nouns[g.Next(nouns.Count)]);
        return GenerateRandomNumber() is >= 0 and var number ? $"{name}{number}" : name;
    }

    /// <summary>Returns a possible year of birth or a two-digit number, or -1 if the name gets no number.</summary>
    public int GenerateRandomNumber()
    {
        if (rng.NextFloat() >= chanceForNumber)
            return -1;
        var year = Clock.Now.Year;
        return rng.Next(2) == 1 ? rng.Next(year - 30, year + 1) : rng.Next(10, 99);
    }
}
