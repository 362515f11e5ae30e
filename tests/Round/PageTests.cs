using System.Reflection;
using System.Text.Json;
using Kettlorum.Tools;

namespace Kettlorum.Tests.Round;

/// <summary>
/// Checks the layout of every page of the picture book in every language, and names the texts that no longer fit. Then
/// leaves the page, and names what is gone but still listens to the game.
/// </summary>
public class PageTests
{
    const int Batches = 48;

    static readonly string[] languages =
    [
        .. Content
            .Read<LocalizationManager.LanguageDTO[]>("texts/languages.json")
            .Select(static language => language.LocaleName),
    ];

    public static TheoryData<int> Numbers => [.. Enumerable.Range(0, Batches)];

    [Theory, MemberData(nameof(Numbers))]
    public void Texts_and_buttons_fit_on_every_page_in_every_language(int batch)
    {
        // Neighbouring pages show the same things, which are then drawn only once.
        var pages = Pages.All.Chunk((Pages.All.Count + Batches - 1) / Batches).ElementAtOrDefault(batch) ?? [];
        List<Page> suspects;
        using (var content = new ChangedContent())
        {
            UseLongestTexts(content);
            suspects = [.. pages.Where(static page => Read(page, "de").Count > 0)];
        }
        var faults = suspects
            .SelectMany(static page => languages.SelectMany(language => Read(page, language)))
            .ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Replaces each German text by its longest translation. A page on which these fit is fine in every language.
    /// </summary>
    static void UseLongestTexts(ChangedContent content)
    {
        var longest = languages
            .SelectMany(static language =>
                Content.ReadAll<Dictionary<string, string>>($"texts/{language}").SelectMany(static table => table)
            )
            .GroupBy(static text => text.Key)
            .ToDictionary(
                static text => text.Key,
                static text => text.MaxBy(static one => LayoutCheck.WidthOf(one.Value)).Value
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
        return
        [
            .. LayoutCheck
                .FindFaults()
                .ToList()
                .Concat(FindForgottenListeners())
                .Select(fault => $"{page.Name} ({language}): {fault}"),
        ];
    }

    /// <summary>
    /// The managers outlive every scene and popup. Whatever doesn't unsubscribe from them is called for ever, and may
    /// then answer a key that is meant for another screen.
    /// </summary>
    static IEnumerable<string> FindForgottenListeners()
    {
        if (PopupManager.Exists)
            PopupManager.instance.ForceDestroyPopups();
        Scenes.Define("elsewhere", static _ => { });
        Scenes.Load("elsewhere");
        return from manager in Scenes.FindAll<Component>()
            let type = manager.GetType()
            from field in type.GetEvents()
                .Select(static one =>
                    one.DeclaringType!.GetField(one.Name, BindingFlags.Instance | BindingFlags.NonPublic)
                )
                .Concat(type.GetFields())
            from handler in (field?.GetValue(manager) as Delegate)?.GetInvocationList() ?? []
            where handler.Target is Component { IsDestroyed: true }
            select $"{handler.Target} has not unsubscribed from {type.Name}.{field.Name}";
    }
}
