namespace Kettlorum.Tools;

/// <summary>What a player has saved, for others to go on from the same evening.</summary>
sealed class Notebook : IPreferenceStore
{
    Dictionary<string, string> notes = [];

    public IReadOnlyDictionary<string, string> Read() => notes;

    public bool Write(IReadOnlyDictionary<string, string> all)
    {
        notes = new(all);
        return true;
    }

    internal Notebook Copy() => new() { notes = new(notes) };
}
