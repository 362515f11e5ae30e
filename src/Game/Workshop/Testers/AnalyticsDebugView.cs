namespace Kettlorum.Game.Workshop;

/// <summary>
/// Receives everything that the game reports to analytics. It ignores that at the moment, but a debug view could be
/// added here.
/// </summary>
public sealed class AnalyticsDebugView : OnePerGame<AnalyticsDebugView>
{
    public static void Log(string name, params IReadOnlyList<(string Key, string Value)> parameters)
    {
        if (Exists)
            instance.log(name, parameters);
    }

    public void log(string name, IReadOnlyList<(string Key, string Value)> parameters) { }
}

/// <summary>
/// Keeps an id and a JSON text when the scene changes. Developers can use it while they try something out; the game
/// itself doesn't need it.
/// </summary>
public sealed class RDAManagerData : OnePerGame<RDAManagerData>
{
    public string Id { get; set; } = "";
    public string Json { get; set; } = "";
}
