namespace Kettlorum.Tests;

/// <summary>Everything that was ever saved. The last of it is what would be left if the power went now.</summary>
sealed class Disk : IPreferenceStore
{
    internal readonly List<Dictionary<string, string>> Written = [];

    public IReadOnlyDictionary<string, string> Read() => Written.LastOrDefault() ?? [];

    /// <summary>It takes nothing.</summary>
    internal bool IsFull;

    public bool Write(IReadOnlyDictionary<string, string> all)
    {
        if (IsFull)
            return false;
        Written.Add(new(all));
        return true;
    }

    /// <summary>What lies here under some name whenever a function of the server is called.</summary>
    internal List<string?> WhenTold(string function, string name)
    {
        var functions = ((LocalServer)OutsideWorld.Now.Server).Functions;
        var (answer, found) = (functions[function], new List<string?>());
        functions[function] = (user, data) =>
        {
            found.Add(Written[^1].GetValueOrDefault(name));
            return answer(user, data);
        };
        return found;
    }
}
