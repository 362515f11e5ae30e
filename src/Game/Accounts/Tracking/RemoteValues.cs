using System.Text.Json;

namespace Kettlorum.Game.Accounts;

/// <summary>Brings values from afar.</summary>
public interface IRemoteValues
{
    /// <summary>Answers exactly once, on any thread: with all it has, or with null when it could not be reached.</summary>
    void Fetch(Action<IReadOnlyDictionary<string, string>?> onComplete);
}

/// <summary>In place of a server, a file in the player's folder: whoever tests the game changes its values there.</summary>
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
            Log.Warn($"The game keeps its own values: {fault.Message}");
        }
        onComplete(values);
    }

    /// <summary>Values are texts. Whatever else stands in the file becomes the text of its JSON.</summary>
    internal static Dictionary<string, string> Texts(Dictionary<string, JsonElement> values) =>
        values.ToDictionary(
            pair => pair.Key,
            pair =>
                pair.Value.ValueKind == JsonValueKind.String
                    ? pair.Value.ToString()
                    : JsonSerializer.Serialize(pair.Value)
        );
}
