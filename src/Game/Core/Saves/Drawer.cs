namespace Kettlorum.Game.Core;

/// <summary>
/// Where a season or a tour lies while another is on. They all use the same names in the save, so each goes in here when it ends, and comes out as it
/// was should the calendar say that it is on after all: the clock was wrong for an evening, and that costs nothing.
/// </summary>
/// <param name="id">Where all of it is saved.</param>
sealed class Drawer(string id)
{
    /// <summary>The latest stay: three years of seasons.</summary>
    const int Room = 36;

    /// <param name="Name">Which season, and of which year.</param>
    /// <param name="Entries">What is not as in a new game, by its id.</param>
    sealed record Bundle(string Name, Dictionary<string, string> Entries);

    readonly Saved<List<Bundle>> bundles = new(id, []);

    internal void Put(string name, IEnumerable<string> ids)
    {
        var entries = new Dictionary<string, string>();
        foreach (var entry in ids)
            if (SaveManager.instance.Copy(entry) is { } value)
                entries[entry] = value;
        bundles.Value = [.. Others(name).TakeLast(Room - 1), new(name, entries)];
    }

    /// <summary>Puts all of it back into its place. False when there is none of that name.</summary>
    internal bool Take(string name, IEnumerable<string> ids)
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
