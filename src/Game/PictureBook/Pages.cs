namespace Kettlorum.Game.PictureBook;

/// <summary>A picture of the picture book: a scene that is built, played until it shows what matters, and drawn.</summary>
/// <param name="Seconds">Pass by themselves before anybody plays.</param>
public sealed record Page(string Name, Action Build, float Seconds, Action<TestGame>? Play);

/// <summary>
/// The pages of one subsystem. Derive from this next to the screens it shows, and name each page in the constructor, one line each:
/// <code>
/// Page("kitchen", root => root.Add(new Oven()), seconds: 3);
/// Page("kitchen-closed", Opening.Begin, play: game => game.Tap("close"));
/// </code>
/// The picture book finds every such class by itself.
/// </summary>
public abstract class Pages
{
    /// <summary>Seconds until the game has started, and the player stands on a map.</summary>
    private protected const float StartSeconds = 12;

    readonly List<Page> pages = [];

    /// <summary>Every page there is, by name.</summary>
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

    /// <summary>How most pages are played: one thing is tapped after the other, and then it takes a while until all that matters is seen.</summary>
    protected static Action<TestGame> Tap(float seconds, params string[] things) =>
        game =>
        {
            foreach (var thing in things)
                game.Tap(thing);
            game.Play(seconds);
        };

    /// <summary>A page that is one object and what its template puts below it.</summary>
    protected void Page(string name, Template build, float seconds = 0, Action<TestGame>? play = null) =>
        Page(name, () => SceneObject.Build(name, build), seconds, play);
}
