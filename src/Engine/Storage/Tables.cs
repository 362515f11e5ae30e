using System.Collections.Concurrent;

namespace Kettlorum.Engine;

/// <summary>What was made of the files of one folder.</summary>
sealed class Tables(string folder)
{
    /// <summary>Games that begin one after the other do not look at a file more often than that.</summary>
    const long LookMilliseconds = 1000;

    static readonly ConcurrentDictionary<string, Tables> all = [];

    readonly ConcurrentDictionary<(string Name, Type Kind), Known> known = [];

    /// <param name="Table">Made of what was written then.</param>
    /// <param name="SeenAt">The last look at the file, by the machine's own clock.</param>
    sealed record Known(object Table, DateTime Written, long SeenAt);

    /// <summary>Whoever comes to a folder looks at all files again.</summary>
    internal static Tables In(string folder)
    {
        var tables = all.GetOrAdd(folder, static folder => new(folder));
        foreach (var (key, table) in tables.known)
            tables.known[key] = table with { SeenAt = long.MinValue };
        return tables;
    }

    internal T Get<T>(string name, Func<string, T> read)
        where T : class
    {
        var now = Environment.TickCount64;
        if (known.TryGetValue((name, typeof(T)), out var table) && now - LookMilliseconds < table.SeenAt)
            return (T)table.Table;
        var written = File.GetLastWriteTimeUtc(Path.Combine(folder, name));
        var made = table is not null && table.Written == written ? (T)table.Table : read(name);
        known[(name, typeof(T))] = new(made, written, now);
        return made;
    }
}
