global using SaveFloatDTO = Kettlorum.Game.Core.SaveDTO<float>;
global using SaveIntDTO = Kettlorum.Game.Core.SaveDTO<int>;
global using SaveStringDTO = Kettlorum.Game.Core.SaveDTO<string>;
using System.Text.Json.Serialization;

namespace Kettlorum.Game.Core;

/// <summary>
/// A saved value, and the one that it has in a new game. Cloud copies are lists of these, so the names of the
/// properties must not change.
/// </summary>
public sealed class SaveDTO<T>(string id, T value)
{
    public string id { get; } = id;
    public T value { get; set; } = value;
    public T default_value { get; set; } = value;

    /// <summary>
    /// True if the value comes from a cloud copy, and this version of the game hasn't registered it. It may be from a
    /// newer version, so it's kept until it's registered.
    /// </summary>
    [JsonIgnore]
    public bool IsAdopted { get; set; }
}

/// <summary>
/// All saved values of one type, in the order of registration. Each change is written to the player's preferences
/// immediately.
/// </summary>
/// <param name="keyOf">Returns the key of an id in the preferences.</param>
/// <param name="read">Reads the value of a key, or returns its second argument if there is none.</param>
/// <param name="write">Writes the value of a key.</param>
sealed class SaveTable<T>(Func<string, string> keyOf, Func<string, T, T> read, Action<string, T> write)
{
    readonly OrderedDictionary<string, SaveDTO<T>> entries = [];

    internal IReadOnlyList<SaveDTO<T>> Entries => entries.Values;
    internal bool HasRead { get; private set; }

    /// <summary>
    /// Registers a value. If its id is registered twice, the first one decides the value in a new game.
    /// </summary>
    /// <returns>The entry to use from now on. It may be an existing one.</returns>
    internal SaveDTO<T> Register(SaveDTO<T> entry)
    {
        if (entries.TryAdd(entry.id, entry))
            return entry;
        var existing = entries[entry.id];
        if (existing.IsAdopted)
        {
            existing.default_value = entry.default_value;
            existing.IsAdopted = false;
        }
        else
            Log.Warn($"ID {entry.id} already exists. Check if this is OK.");
        return existing;
    }

    internal bool Has(string id) => entries.ContainsKey(id);

    internal T Get(string id, T fallback) => entries.TryGetValue(id, out var entry) ? entry.value : fallback;

    internal void Set(string id, T value)
    {
        if (entries.TryGetValue(id, out var entry))
            Set(entry, value);
        else
            Log.Warn($"The value '{id}' isn't registered, so it can't be saved.");
    }

    /// <summary>
    /// Returns a value as a string, or null if it hasn't been registered or is the same as in a new game.
    /// </summary>
    internal string? Copy(string id, Func<T, string> format) =>
        entries.TryGetValue(id, out var entry) && !EqualityComparer<T>.Default.Equals(entry.value, entry.default_value)
            ? format(entry.value)
            : null;

    /// <summary>
    /// Sets a value to what <see cref="Copy"/> has returned. Null resets it to the value in a new game.
    /// </summary>
    internal void Paste(string id, string? text, Func<string, T> parse)
    {
        if (entries.TryGetValue(id, out var entry))
            Set(entry, text is null ? entry.default_value : parse(text));
    }

    internal void Read()
    {
        HasRead = true;
        foreach (var entry in entries.Values)
            Read(entry);
    }

    /// <summary>
    /// Takes over a value from a cloud copy. One that hasn't been registered is only passed on to later cloud copies if
    /// <paramref name="isWorthKeeping"/> is true.
    /// </summary>
    internal void Restore(SaveDTO<T> copy, bool isWorthKeeping)
    {
        if (entries.TryGetValue(copy.id, out var entry))
            entry.value = copy.value;
        else if (isWorthKeeping)
        {
            Log.Warn($"Registering unknown data: {copy.id}, {copy.value}");
            entries.Add(copy.id, new(copy.id, copy.value) { IsAdopted = true });
        }
        write(keyOf(copy.id), copy.value);
    }

    internal void SetDefaults()
    {
        foreach (var entry in entries.Values)
            Set(entry, entry.default_value);
    }

    /// <summary>
    /// Removes the values that came with a cloud copy and were never registered. A reset couldn't set them back,
    /// because their values in a new game aren't known.
    /// </summary>
    internal void RemoveUnregistered()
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
