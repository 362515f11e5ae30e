namespace Kettlorum.Game.Appearance;

/// <summary>Dresses a body in the clothes of its pool, and does so again whenever they change.</summary>
public sealed class PlaceholderSwap : Component
{
    /// <summary>A place on the body where one kind of clothing can be seen.</summary>
    /// <param name="spriteResolver">The puppet that wears the clothing.</param>
    /// <param name="cat">The kind of clothing.</param>
    /// <param name="labels">The names of all items of that kind.</param>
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

    /// <summary>False while the body is hidden. Meanwhile, changes of clothes are ignored.</summary>
    public bool CanRefresh { get; set; } = true;

    /// <summary>Moves the body to a pool and immediately dresses it in the clothes of that pool.</summary>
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

    /// <summary>
    /// Puts on the clothes of the pool. If several items belong in the same place, the one whose kind was chosen first
    /// is visible.
    /// </summary>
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
