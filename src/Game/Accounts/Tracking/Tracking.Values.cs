using System.Text.Json;

namespace Kettlorum.Game.Accounts;

public sealed partial class Tracking
{
    /// <summary>Every key there is, so that nothing else ever gets in from outside.</summary>
    readonly Dictionary<string, string> remote_data = new[] { "remote.json", "remote_retired.json" }
        .SelectMany(static file =>
            Content.Once(file, static file => RemoteFile.Texts(Content.Read<Dictionary<string, JsonElement>>(file)))
        )
        .ToDictionary();

    bool wasAsked;
    IReadOnlyDictionary<string, string>? news;

    /// <summary>Values have come from afar. Whoever follows this late has missed them, and should look for himself.</summary>
    public event Action? onRemoteUpdate;

    /// <summary>A switch is on when this is "1". Lists have commas: see <see cref="ChainInt"/>.</summary>
    public string GetRemoteValue(string key)
    {
        if (remote_data.TryGetValue(key, out var value))
            return value;
        MyLogger.LogError($"Cant find remote value for {key}");
        return "";
    }

    /// <summary>Ignored where there is no such key.</summary>
    public void SetRemoteValue(string key, string value)
    {
        if (remote_data.ContainsKey(key))
            remote_data[key] = value;
    }

    /// <summary>Asks again; the game itself asks once, at its start.</summary>
    public void SetComplete() => OutsideWorld.Now.Remote?.Fetch(values => Interlocked.Exchange(ref news, values));

    protected override void Step()
    {
        if (!is_ready)
            return;
        if (!wasAsked)
        {
            wasAsked = true;
            SetComplete();
        }
        // The answer may have come on another thread; here it is ours.
        if (Interlocked.Exchange(ref news, null) is { } values)
            Take(values);
    }

    void Take(IReadOnlyDictionary<string, string> values)
    {
        foreach (var (key, value) in values)
            if (value.Length > 0)
                SetRemoteValue(key, value);
        onRemoteUpdate.TellEach();
        GameConfig.SetAdThresholds(new ChainInt(GetRemoteValue("ads_threshold")));
    }
}
