namespace Kettlorum.Game.IsoSorting;

/// <summary>Sorts all that stands on the floor among each other.</summary>
public sealed class IsoWorldSorting : OnePerScene<IsoWorldSorting>
{
    internal readonly IsoObjectGroupSorting global_iso_sorting_group = new();

    /// <summary>How many cooks there are among them.</summary>
    public int PlayersHybrideSize { get; private set; }

    /// <summary>It sorts after everything has told where it is.</summary>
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
