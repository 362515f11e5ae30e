namespace Kettlorum.Tools;

/// <summary>
/// An in-memory file for a player's save. It can be copied, so that others can go on from the same state.
/// </summary>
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
