global using SaveFloatDTO = Kettlorum.Game.Core.SaveDTO<float>;
global using SaveIntDTO = Kettlorum.Game.Core.SaveDTO<int>;
global using SaveStringDTO = Kettlorum.Game.Core.SaveDTO<string>;
using System.Text.Json.Serialization;

namespace Kettlorum.Game.Core;

/// <summary>One thing that the game remembers, and what it is in a new game. Cloud copies are lists of these, under these names.</summary>
public sealed class SaveDTO<T>(string id, T value)
{
    public string id { get; } = id;
    public T value { get; set; } = value;
    public T default_value { get; set; } = value;

    /// <summary>
    /// It came with a cloud copy, perhaps from a newer game, and nobody here knows it. It is carried along until somebody registers it.
    /// </summary>
    [JsonIgnore]
    public bool IsAdopted { get; set; }
}

/// <summary>All that is remembered of one type, in the order of registration. Each change goes to the player's preferences at once.</summary>
/// <param name="keyOf">The preferences' key of an id.</param>
/// <param name="read">Reads a key, with a value for when there is none.</param>
/// <param name="write">Writes a key.</param>
sealed class SaveTable<T>(Func<string, string> keyOf, Func<string, T, T> read, Action<string, T> write)
{
    readonly OrderedDictionary<string, SaveDTO<T>> entries = [];

    internal IReadOnlyList<SaveDTO<T>> Entries => entries.Values;
    internal bool HasRead { get; private set; }

    /// <summary>The first to register an id decides what it is in a new game.</summary>
    /// <returns>The entry that counts.</returns>
    internal SaveDTO<T> Register(SaveDTO<T> entry)
    {
        if (entries.TryAdd(entry.id, entry))
            return entry;
        var known = entries[entry.id];
        if (known.IsAdopted)
        {
            known.default_value = entry.default_value;
            known.IsAdopted = false;
        }
        else
            MyLogger.LogWarning($"ID {entry.id} already exists. Check if this is OK.");
        return known;
    }

    internal bool Has(string id) => entries.ContainsKey(id);

    internal T Get(string id, T otherwise) => entries.TryGetValue(id, out var entry) ? entry.value : otherwise;

    internal void Set(string id, T value)
    {
        if (entries.TryGetValue(id, out var entry))
            Set(entry, value);
        else
            MyLogger.LogWarning($"Nobody has registered '{id}', so it is not kept.");
    }

    /// <summary>Null for what nobody has registered, and for what is as in a new game.</summary>
    internal string? Copy(string id, Func<T, string> form) =>
        entries.TryGetValue(id, out var entry) && !EqualityComparer<T>.Default.Equals(entry.value, entry.default_value)
            ? form(entry.value)
            : null;

    /// <summary>Puts back what <see cref="Copy"/> gave; null for what it is in a new game.</summary>
    internal void Paste(string id, string? text, Func<string, T> understand)
    {
        if (entries.TryGetValue(id, out var entry))
            Set(entry, text is null ? entry.default_value : understand(text));
    }

    internal void Read()
    {
        HasRead = true;
        foreach (var entry in entries.Values)
            Read(entry);
    }

    /// <summary>Takes what a cloud copy says. What nobody knows is kept too, if it is worth it.</summary>
    internal void Restore(SaveDTO<T> copy, bool isWorthKeeping)
    {
        if (entries.TryGetValue(copy.id, out var entry))
            entry.value = copy.value;
        else if (isWorthKeeping)
        {
            MyLogger.LogWarning($"Registering unknown data: {copy.id}, {copy.value}");
            entries.Add(copy.id, new(copy.id, copy.value) { IsAdopted = true });
        }
        write(keyOf(copy.id), copy.value);
    }

    internal void SetDefaults()
    {
        foreach (var entry in entries.Values)
            Set(entry, entry.default_value);
    }

    /// <summary>What nobody knows has no beginning to go back to.</summary>
    internal void ForgetAdopted()
    {
        foreach (var entry in entries.Values.Where(static entry => entry.IsAdopted).ToArray())
            entries.Remove(entry.id);
    }

    internal void Set(SaveDTO<T> entry, T value)
    {
        entry.value = value;
        write(keyOf(entry.id), value);
    }

    internal void Read(SaveDTO<T> entry) => entry.value = read(keyOf(entry.id), entry.value);
}
