namespace Kettlorum.Game.Accounts;

/// <summary>Takes what happens in the game, for those who want to make it better.</summary>
public interface IAnalytics
{
    /// <summary>Values are texts and numbers.</summary>
    void Log(string name, params IReadOnlyList<(string Name, object Value)> parameters);

    void SetUserProperty(string id, string value);
    void SetUserId(string id);
}

/// <summary>Takes what tells an advertiser whom to look for.</summary>
public interface ISocialEvents
{
    bool IsInitialized { get; }

    /// <summary>Calls back when it has tried, whatever came of it.</summary>
    void Initialize(Action onComplete);

    void ActivateApp();

    void Log(string name, double? valueToSum, params IReadOnlyList<(string Name, object Value)> parameters);
}

/// <summary>Keeps all of it in the game's own log, on the player's machine and nowhere else.</summary>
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
