using System.Text.Json;

namespace Kettlorum.Game.Accounts;

/// <summary>A source of remote configuration.</summary>
public interface IRemoteValues
{
    /// <summary>
    /// Calls back exactly once, on any thread: with all values, or with null if the source couldn't be reached.
    /// </summary>
    void Fetch(Action<IReadOnlyDictionary<string, string>?> onComplete);
}

/// <summary>
/// Reads remote configuration from a file in the player's folder instead of a server, so that testers can change it.
/// </summary>
public sealed class RemoteFile(string path) : IRemoteValues
{
    public void Fetch(Action<IReadOnlyDictionary<string, string>?> onComplete)
    {
        Dictionary<string, string>? values = null;
        try
        {
            if (File.Exists(path))
                values = Texts(Content.Parse<Dictionary<string, JsonElement>>(File.ReadAllText(path), path));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warn($"Can't read the remote configuration, so the built-in values stay in use: {fault.Message}");
        }
        onComplete(values);
    }

    /// <summary>Converts all values to strings. Values that aren't strings keep their JSON form.</summary>
    internal static Dictionary<string, string> Texts(Dictionary<string, JsonElement> values) =>
        values.ToDictionary(
            pair => pair.Key,
            pair =>
                pair.Value.ValueKind == JsonValueKind.String
                    ? pair.Value.ToString()
                    : JsonSerializer.Serialize(pair.Value)
        );
}
