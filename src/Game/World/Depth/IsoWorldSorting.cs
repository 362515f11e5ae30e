namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// Sorts all objects on the floor by depth, so that nearer objects are drawn in front of those behind.
/// </summary>
public sealed class IsoWorldSorting : OnePerScene<IsoWorldSorting>
{
    internal readonly IsoObjectGroupSorting global_iso_sorting_group = new();

    /// <summary>How many of the sorted objects are cooks.</summary>
    public int PlayersHybrideSize { get; private set; }

    /// <summary>
    /// Runs after all objects have updated the lines that represent them, because it compares these lines.
    /// </summary>
    public override int Order => 100;

    internal int Others => global_iso_sorting_group.children.Count - PlayersHybrideSize;

    protected override void Created()
    {
        if (instance != this)
            Object.Destroy();
    }

    protected override void LateStep() => global_iso_sorting_group.Refresh();

    public void SubChild(IsoObjectSorting obj)
    {
        global_iso_sorting_group.SubChild(obj);
        if (obj is PlayerHybrideSorting)
            PlayersHybrideSize++;
    }

    public void UnsubChild(IsoObjectSorting obj)
    {
        global_iso_sorting_group.UnsubChild(obj);
        if (obj is PlayerHybrideSorting)
            PlayersHybrideSize--;
    }
}
