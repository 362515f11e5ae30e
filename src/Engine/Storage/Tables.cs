using System.Collections.Concurrent;

namespace Kettlorum.Engine;

/// <summary>Caches the parsed files of a folder.</summary>
sealed class Tables(string folder)
{
    /// <summary>
    /// How many milliseconds have to pass before a file is checked for changes again. This saves time when many games
    /// start one after the other, as in tests.
    /// </summary>
    const long LookMilliseconds = 1000;

    static readonly ConcurrentDictionary<string, Tables> all = [];

    readonly ConcurrentDictionary<(string Name, Type Kind), CacheEntry> cache = [];

    /// <param name="Table">The parsed contents of the file.</param>
    /// <param name="Written">The date of the file when it was read.</param>
    /// <param name="SeenAt">
    /// When the file was last checked for changes, in milliseconds since the system started.
    /// </param>
    sealed record CacheEntry(object Table, DateTime Written, long SeenAt);

    /// <summary>
    /// Returns the cache for a folder. Each file in it will be checked for changes when it's next needed.
    /// </summary>
    internal static Tables In(string folder)
    {
        var tables = all.GetOrAdd(folder, static folder => new(folder));
        foreach (var (key, table) in tables.cache)
            tables.cache[key] = table with { SeenAt = long.MinValue };
        return tables;
    }

    internal T Get<T>(string name, Func<string, T> read)
        where T : class
    {
        var now = Environment.TickCount64;
        if (cache.TryGetValue((name, typeof(T)), out var table) && now - LookMilliseconds < table.SeenAt)
            return (T)table.Table;
        var written = File.GetLastWriteTimeUtc(Path.Combine(folder, name));
        var loaded = table is not null && table.Written == written ? (T)table.Table : read(name);
        cache[(name, typeof(T))] = new(loaded, written, now);
        return loaded;
    }
}
