namespace Kettlorum.Game.Core;

/// <summary>An entry of a <see cref="NamedDict{TSelf, TEntry}"/>.</summary>
public abstract record NamedEntry(string name);

/// <summary>Finds entries by name. What isn't in its own list is looked up in its extensions.</summary>
public abstract class NamedDict<TSelf, TEntry> : Component
    where TSelf : NamedDict<TSelf, TEntry>
    where TEntry : NamedEntry
{
    readonly Dictionary<string, TEntry> byName = [];
    bool isIndexed;

    /// <summary>
    /// Further lists, which are searched in this order for names that aren't in this one. Each can have extensions of
    /// its own.
    /// </summary>
    public List<TSelf> extensions = [];

    private protected abstract List<TEntry> Entries { get; }

    /// <summary>
    /// Indexes the entries by name. Call it after the list has changed. The first lookup does it automatically.
    /// </summary>
    public void Init()
    {
        isIndexed = true;
        byName.Clear();
        foreach (var entry in Entries)
            if (!byName.TryAdd(entry.name, entry))
                Log.Warn($"{this} contains '{entry.name}' twice, so the second entry is ignored.");
    }

    private protected TEntry? FindOwn(string name)
    {
        if (!isIndexed)
            Init();
        return byName.GetValueOrDefault(name);
    }

    private protected TEntry? Find(string name)
    {
        if (FindOwn(name) is { } entry)
            return entry;
        foreach (var extension in extensions)
            if (extension.Find(name) is { } found)
                return found;
        return null;
    }
}
