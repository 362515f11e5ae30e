namespace Kettlorum.Game.Workshop;

/// <summary>A place for a debug view of what the game reports to analytics. Nothing is connected yet.</summary>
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
