namespace Kettlorum.Game.Core;

/// <summary>
/// Keeps the saved values of a season or tour that has ended. The next one uses the same ids in the save, so the values
/// are moved here. They are restored if the calendar says that the season is still on after all. So if the system clock
/// was wrong for a session, the player loses nothing.
/// </summary>
/// <param name="id">The id under which these values are saved.</param>
sealed class PastSeasonValues(string id)
{
    /// <summary>How many seasons or tours are kept at most. That's enough for three years.</summary>
    const int MaxBundles = 36;

    /// <param name="Name">The season or tour, and its year.</param>
    /// <param name="Entries">The values that differ from a new game, by their ids.</param>
    sealed record Bundle(string Name, Dictionary<string, string> Entries);

    readonly Saved<List<Bundle>> bundles = new(id, []);

    internal void Store(string name, IEnumerable<string> ids)
    {
        var entries = new Dictionary<string, string>();
        foreach (var entry in ids)
            if (SaveManager.instance.Copy(entry) is { } value)
                entries[entry] = value;
        bundles.Value = [.. Others(name).TakeLast(MaxBundles - 1), new(name, entries)];
    }

    /// <summary>Restores the values that were kept under a name. Returns false if there are none.</summary>
    internal bool TryRestore(string name, IEnumerable<string> ids)
    {
        if (bundles.Value.Find(bundle => bundle.Name == name) is not { } found)
            return false;
        foreach (var entry in ids)
            SaveManager.instance.Paste(entry, found.Entries.GetValueOrDefault(entry));
        bundles.Value = Others(name);
        return true;
    }

    List<Bundle> Others(string name) => bundles.Value.FindAll(bundle => bundle.Name != name);
}
