namespace Kettlorum.Game.PictureBook;

/// <summary>
/// A page of the picture book: a scene that is built, played until it shows what matters, and then saved as an image.
/// </summary>
/// <param name="Seconds">How many seconds the scene runs before <paramref name="Play"/> is called.</param>
public sealed record Page(string Name, Action Build, float Seconds, Action<TestGame>? Play);

/// <summary>
/// The picture book's pages for one subsystem. Derive from this class next to the screens that it shows, and add all
/// pages in the constructor, one line each:
/// <code>
/// Page("kitchen", root => root.Add(new Oven()), seconds: 3);
/// Page("kitchen-closed", Opening.Begin, play: game => game.Tap("close"));
/// </code>
/// The picture book finds every class that derives from this one.
/// </summary>
public abstract class Pages
{
    /// <summary>Seconds until the game has started and shows a map.</summary>
    private protected const float StartSeconds = 12;

    readonly List<Page> pages = [];

    /// <summary>All pages, sorted by name.</summary>
    public static IReadOnlyList<Page> All { get; } =
    [
        .. typeof(Pages)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Pages)) && !type.IsAbstract)
            .SelectMany(static type => ((Pages)Activator.CreateInstance(type)!).pages)
            .OrderBy(static page => page.Name, StringComparer.Ordinal),
    ];

    protected void Page(string name, Action build, float seconds = 0, Action<TestGame>? play = null) =>
        pages.Add(new(name, build, seconds, play));

    /// <summary>
    /// Returns a function that taps things one after another, and then lets the game run for some seconds. Most pages
    /// are played like this.
    /// </summary>
    protected static Action<TestGame> Tap(float seconds, params string[] names) =>
        game =>
        {
            foreach (var name in names)
                game.Tap(name);
            game.Play(seconds);
        };

    /// <summary>Adds a page that shows a single object, as built by a template.</summary>
    protected void Page(string name, Template build, float seconds = 0, Action<TestGame>? play = null) =>
        Page(name, () => SceneObject.Build(name, build), seconds, play);
}
