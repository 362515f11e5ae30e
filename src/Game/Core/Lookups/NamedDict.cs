namespace Kettlorum.Game;

/// <summary>An entry of a <see cref="NamedDict{TSelf, TEntry}"/>.</summary>
public abstract record NamedEntry(string name);

/// <summary>Things by name. What it does not have itself, it asks of its extensions.</summary>
public abstract class NamedDict<TSelf, TEntry> : Component where TSelf : NamedDict<TSelf, TEntry> where TEntry : NamedEntry
{
    readonly Dictionary<string, int> positions = [];
    bool isIndexed;

    /// <summary>Asked in this order, each with its own extensions.</summary>
    public List<TSelf> extensions = [];

    private protected abstract List<TEntry> Entries { get; }

    /// <summary>Learns the names again, after the list has changed. The first look-up does it too.</summary>
    public void Init()
    {
        isIndexed = true;
        positions.Clear();
        for (var i = 0; i < Entries.Count; i++)
            if (!positions.TryAdd(Entries[i].name, i)) Log.Warn($"{this} has '{Entries[i].name}' twice: the first counts.");
    }

    private protected TEntry? Own(string name)
    {
        if (!isIndexed) Init();
        return positions.TryGetValue(name, out var i) ? Entries[i] : null;
    }

    private protected TEntry? Find(string name)
    {
        if (Own(name) is { } own) return own;
        foreach (var extension in extensions)
            if (extension.Find(name) is { } found) return found;
        return null;
    }
}
