namespace Kettlorum.Game.Online;

/// <summary>
/// The local server's storage, separate from the player's saved game. It holds one record for each key. A record is
/// written to disk before the client gets an answer.
/// </summary>
sealed class ServerStorage(Preferences storage)
{
    /// <summary>
    /// Reads a record. Returns a new one if there is none or if it's damaged. A damaged record is kept under another
    /// key.
    /// </summary>
    internal T Load<T>(string key)
        where T : class, new()
    {
        var text = storage.Text(key);
        if (text.Length == 0)
            return new();
        if (JsonHelper.Read<T>(text) is { } record)
            return record;
        Log.Warn(
            $"The server's record '{key}' is damaged. It is kept under another key, and replaced by an empty one."
        );
        storage.Set($"{key}_damaged", text);
        return new();
    }

    internal void Save<T>(string key, T record)
        where T : class => LocalService.SaveText(storage, key, JsonHelper.Write(record));

    internal void Delete(string key) => LocalService.SaveText(storage, key, "");
}
