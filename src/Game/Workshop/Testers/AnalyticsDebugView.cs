namespace Kettlorum.Game.Workshop;

/// <summary>Here whoever wants to watch what the game reports about itself would listen. Nobody does now.</summary>
public sealed class AnalyticsDebugView : OnePerGame<AnalyticsDebugView>
{
    public static void Log(string name, params IReadOnlyList<(string Key, string Value)> parameters)
    {
        if (Exists)
            instance.log(name, parameters);
    }

    public void log(string name, IReadOnlyList<(string Key, string Value)> parameters) { }
}

/// <summary>A text under a name, for whoever tries something out: it is still there in the next scene.</summary>
public sealed class RDAManagerData : OnePerGame<RDAManagerData>
{
    public string Id { get; set; } = "";
    public string Json { get; set; } = "";
}
