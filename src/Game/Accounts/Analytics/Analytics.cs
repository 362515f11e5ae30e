namespace Kettlorum.Game.Accounts;

/// <summary>Receives analytics events from the game.</summary>
public interface IAnalytics
{
    /// <summary>Records an event. The parameter values are strings or numbers.</summary>
    void Log(string name, params IReadOnlyList<(string Name, object Value)> parameters);

    void SetUserProperty(string id, string value);
    void SetUserId(string id);
}

/// <summary>Receives the events that advertising networks use to find new players who are similar to ours.</summary>
public interface ISocialEvents
{
    bool IsInitialized { get; }

    /// <summary>Connects to the service. Calls back when the attempt has ended, even if it failed.</summary>
    void Initialize(Action onComplete);

    void ActivateApp();

    void Log(string name, double? valueToSum, params IReadOnlyList<(string Name, object Value)> parameters);
}

/// <summary>Writes all events to the game's log on the player's machine. Nothing is sent.</summary>
public sealed class AnalyticsLog : IAnalytics, ISocialEvents
{
    public bool IsInitialized { get; private set; }

    public void Initialize(Action onComplete)
    {
        IsInitialized = true;
        onComplete();
    }

    public void ActivateApp() { }

    public void Log(string name, params IReadOnlyList<(string Name, object Value)> parameters) =>
        Engine.Log.Info(
            $"Event {name}: {string.Join(", ", parameters.Select(static parameter => $"{parameter.Name}={parameter.Value}"))}"
        );

    public void Log(string name, double? valueToSum, params IReadOnlyList<(string Name, object Value)> parameters) =>
        Log(name, valueToSum is { } value ? [.. parameters, ("value", value)] : parameters);

    public void SetUserProperty(string id, string value) => Engine.Log.Info($"{id} = {value}");

    public void SetUserId(string id) => SetUserProperty("user", id);
}
