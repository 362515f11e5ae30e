namespace Kettlorum.Tests;

/// <summary>
/// Keeps every version of the preferences that was saved. The last one is what would be left after a power cut.
/// </summary>
sealed class Disk : IPreferenceStore
{
    internal readonly List<Dictionary<string, string>> Written = [];

    public IReadOnlyDictionary<string, string> Read() => Written.LastOrDefault() ?? [];

    /// <summary>If true, the disk is full and saving fails.</summary>
    internal bool IsFull;

    public bool Write(IReadOnlyDictionary<string, string> all)
    {
        if (IsFull)
            return false;
        Written.Add(new(all));
        return true;
    }

    /// <summary>
    /// Watches a function of the local server. At each call, the returned list gets the value that is saved under
    /// <paramref name="name"/> at that moment.
    /// </summary>
    internal List<string?> ValuesAtCall(string function, string name)
    {
        var functions = ((LocalServer)ExternalServices.Current.Server).Functions;
        var original = functions[function];
        var values = new List<string?>();
        functions[function] = (user, data) =>
        {
            values.Add(Written[^1].GetValueOrDefault(name));
            return original(user, data);
        };
        return values;
    }
}
