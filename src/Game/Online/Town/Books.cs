namespace Kettlorum.Game.Online;

/// <summary>What the town remembers, one book for each key, apart from all that the player's game saves. A book is on the disk before anybody is told so.</summary>
sealed class Books(Preferences storage)
{
    /// <summary>A new one when there is none, or when it is damaged: that one is set aside.</summary>
    internal T Open<T>(string key)
        where T : class, new()
    {
        var text = storage.Text(key);
        if (text.Length == 0)
            return new();
        if (JsonHelper.Read<T>(text) is { } book)
            return book;
        Log.Warn($"The town's book '{key}' is damaged, and begun anew.");
        storage.Set($"{key}_damaged", text);
        return new();
    }

    internal void Close<T>(string key, T book)
        where T : class => StandIn.Keep(storage, key, JsonHelper.Write(book));

    internal void Burn(string key) => StandIn.Keep(storage, key, "");
}
