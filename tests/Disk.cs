namespace Kettlorum.Tests;

/// <summary>Everything that was ever saved. The last of it is what would be left if the power went now.</summary>
sealed class Disk : IPreferenceStore
{
    internal readonly List<Dictionary<string, string>> Written = [];

    public IReadOnlyDictionary<string, string> Read() => Written.LastOrDefault() ?? [];

    public bool Write(IReadOnlyDictionary<string, string> all)
    {
        Written.Add(new(all));
        return true;
    }
}
