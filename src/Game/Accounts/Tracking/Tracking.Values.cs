using System.Text.Json;

namespace Kettlorum.Game.Accounts;

public sealed partial class Tracking
{
    /// <summary>
    /// All known keys with their current values. If remote configuration contains any other key, it's ignored.
    /// </summary>
    readonly Dictionary<string, string> remote_data = new[] { "remote.json", "remote_retired.json" }
        .SelectMany(static file =>
            Content.GetCached(
                file,
                static file => RemoteFile.Texts(Content.Read<Dictionary<string, JsonElement>>(file))
            )
        )
        .ToDictionary();

    bool hasFetched;
    IReadOnlyDictionary<string, string>? fetchedValues;

    /// <summary>
    /// Raised when remote configuration has arrived. That may be before anyone subscribes, so subscribers should also
    /// read the current values once.
    /// </summary>
    public event Action? onRemoteUpdate;

    /// <summary>
    /// Returns the value for a key. A feature flag is enabled if its value is "1". Lists are separated by commas: see
    /// <see cref="ChainInt"/>.
    /// </summary>
    public string GetRemoteValue(string key)
    {
        if (remote_data.TryGetValue(key, out var value))
            return value;
        Engine.Log.WarnOnce($"Cant find remote value for {key}");
        return "";
    }

    /// <summary>Does nothing if the key is unknown.</summary>
    public void SetRemoteValue(string key, string value)
    {
        if (remote_data.ContainsKey(key))
            remote_data[key] = value;
    }

    /// <summary>Fetches remote configuration. The game itself does this once, when it starts.</summary>
    public void SetComplete() =>
        ExternalServices.Current.Remote?.Fetch(values => Interlocked.Exchange(ref fetchedValues, values));

    protected override void Step()
    {
        if (!is_ready)
            return;
        if (!hasFetched)
        {
            hasFetched = true;
            SetComplete();
        }
        // The values may have arrived on another thread, so they're applied here, on the main thread.
        if (Interlocked.Exchange(ref fetchedValues, null) is { } values)
            ApplyRemoteValues(values);
    }

    void ApplyRemoteValues(IReadOnlyDictionary<string, string> values)
    {
        foreach (var (key, value) in values)
            if (value.Length > 0)
                SetRemoteValue(key, value);
        onRemoteUpdate.Raise();
        GameConfig.SetAdThresholds(new ChainInt(GetRemoteValue("ads_threshold")));
    }
}
