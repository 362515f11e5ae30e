namespace Kettlorum.Game.Appearance;

/// <summary>Dresses a body in what its pool wears, whenever that changes.</summary>
public sealed class PlaceholderSwap : Component
{
    /// <summary>One part of the body that can look different.</summary>
    /// <param name="spriteResolver">Draws it.</param>
    /// <param name="cat">The kind of things that can be seen there.</param>
    /// <param name="labels">Their names.</param>
    public sealed record Attach(Puppet spriteResolver, OutfitManager.OutfitId cat, IReadOnlyCollection<string> labels)
    {
        internal void Show(string label)
        {
            if (OutfitManager.instance.GetItem(cat)?.GetSelection(label) is { } item)
                spriteResolver.Wear(item.wear);
        }
    }

    string pool_id = "test";

    public List<Attach> attaches = [];
    public List<PlaceholderSwapOverride> swap_overrides = [];

    /// <summary>False while the body is hidden: it is not dressed meanwhile.</summary>
    public bool CanRefresh { get; set; } = true;

    /// <summary>Joins a pool, and dresses like it at once.</summary>
    public string PoolId
    {
        set
        {
            pool_id = value;
            OnSelectionChange(value);
        }
    }

    protected override void Started() => PlaceholderManager2.instance.onSelectionChange += OnSelectionChange;

    protected override void Destroyed()
    {
        if (PlaceholderManager2.Exists)
            PlaceholderManager2.instance.onSelectionChange -= OnSelectionChange;
    }

    public void OnSelectionChange(string _pool_id)
    {
        if (CanRefresh && _pool_id == pool_id)
            UpdateAttaches();
    }

    /// <summary>Of several things that could be seen at one place, the kind that was chosen first wins.</summary>
    public void UpdateAttaches()
    {
        var worn = PlaceholderManager2.instance.GetSelection(pool_id)?.Values.ToList() ?? [];
        foreach (var attach in attaches)
            if (worn.Find(attach.labels.Contains) is { } label)
                attach.Show(label);
        foreach (var change in swap_overrides)
            change.Override(pool_id);
        if (attaches.Count == 0)
            MyLogger.LogWarning($"Attaches count zero for outfit: {Object.Name}");
    }
}
