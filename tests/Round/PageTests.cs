using System.Text.Json;
using Kettlorum.Tools;

namespace Kettlorum.Tests.Round;

/// <summary>Every page of the picture book, in every language: whoever makes a text longer learns here where it no longer fits.</summary>
public class PageTests
{
    const int Parcels = 48;

    static readonly string[] languages =
    [
        .. Content
            .Read<LocalizationManager.LanguageDTO[]>("texts/languages.json")
            .Select(static language => language.LocaleName),
    ];

    public static TheoryData<int> Numbers => [.. Enumerable.Range(0, Parcels)];

    [Theory, MemberData(nameof(Numbers))]
    public void Nothing_is_squeezed_cut_or_written_over(int parcel)
    {
        // Neighbours show the same things, which are drawn once.
        var pages = Pages.All.Chunk((Pages.All.Count + Parcels - 1) / Parcels).ElementAtOrDefault(parcel) ?? [];
        List<Page> suspects;
        using (var content = new ChangedContent())
        {
            SpeakAtLength(content);
            suspects = [.. pages.Where(static page => Read(page, "de").Count > 0)];
        }
        var faults = suspects
            .SelectMany(static page => languages.SelectMany(language => Read(page, language)))
            .ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>German takes each text from the language that needs most room for it: what fits now fits in all of them.</summary>
    static void SpeakAtLength(ChangedContent content)
    {
        var longest = languages
            .SelectMany(static language =>
                Content.ReadAll<Dictionary<string, string>>($"texts/{language}").SelectMany(static table => table)
            )
            .GroupBy(static text => text.Key)
            .ToDictionary(
                static text => text.Key,
                static text => text.MaxBy(static one => Proof.WidthOf(one.Value)).Value
            );
        content.Change("texts/de", static _ => null);
        Directory.CreateDirectory(Content.PathOf("texts/de"));
        File.WriteAllText(Content.PathOf("texts/de/longest.json"), JsonSerializer.Serialize(longest));
    }

    static List<string> Read(Page page, string language)
    {
        using var game = new TestGame(begin: () =>
        {
            Locale.Name = language;
            page.Build();
        });
        game.Frame();
        game.Play(page.Seconds);
        page.Play?.Invoke(game);
        return [.. Proof.Read().Select(fault => $"{page.Name} ({language}): {fault}")];
    }
}
