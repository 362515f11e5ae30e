namespace Kettlorum.Game.Economy;

/// <summary>
/// All items of one kind that the player improves, such as machines or recipes. It saves their levels, and raises an
/// event when one of them rises.
/// </summary>
public abstract class ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
    : OnePerGame<ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : ItemUpgradeLevelDTO<T_ItemId>
    where T_ItemDTO : ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
{
    readonly Dictionary<string, T_ItemDTO> dict_item = [];

    public List<T_ItemDTO> items = [];

    /// <summary>Objects with further managers of this kind, whose items are copied to <see cref="items"/>.</summary>
    public List<SceneObject> extensions = [];

    /// <param name="old_item_level">The previous level, or null if there was none.</param>
    /// <param name="item_level">The new level.</param>
    public delegate void OnItemChange(T_ItemLevelDTO? old_item_level, T_ItemLevelDTO? item_level);

    /// <summary>Raised when the player has bought a level, or has been given one.</summary>
    public event OnItemChange? onItemChange;

    protected override void InstanceCreated() => Init();

    public void Init()
    {
        items.AddRange(CopiesFrom(extensions));
        Index(items, dict_item);
        items.ForEach(static item => item.Init());
    }

    private protected static IEnumerable<T_ItemDTO> CopiesFrom(List<SceneObject> others) =>
        from other in others
        from item in other.GetRequired<ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>>().items
        select (T_ItemDTO)item.Clone();

    private protected static void Index(List<T_ItemDTO> items, Dictionary<string, T_ItemDTO> byId)
    {
        foreach (var item in items)
        {
            byId.Add(item.Id, item);
            foreach (var level in item.levels)
                level.id = item.Id;
            foreach (var group in item.save_groups)
            {
                group.original_level = group.level;
                group.saved = group.stages_id.ConvertAll(stage => new Saved<int>(
                    item.SaveId(stage),
                    item.GetLevel(stage)
                ));
            }
        }
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    /// <summary>Copies data from another manager. Does nothing unless a derived class overrides it.</summary>
    public virtual void TransferData(ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO> other) { }

    public virtual void OnLoadData() => items.ForEach(Load);

    /// <summary>If the cafes of a group had separate levels when the game was saved, the highest one counts.</summary>
    private protected static void Load(T_ItemDTO item)
    {
        foreach (var group in item.save_groups)
        {
            var level = group.saved.Select(static saved => saved.Value).Append(0).Max();
            foreach (var stage in group.stages_id)
                item.SetLevel(level, stage);
        }
    }

    public T_ItemDTO? GetItem(string id) => dict_item.GetValueOrDefault(id);

    public List<T_ItemDTO> GetItems() => items;

    /// <summary>Returns the items that a cafe can have, whether or not the player owns them.</summary>
    public List<T_ItemDTO> GetItems(StageId stage_id) => items.FindAll(item => item.IsAvailableInStage(stage_id));

    /// <summary>
    /// Returns the items with these ids, in the same order. Items that the cafe can't have are left out.
    /// </summary>
    public List<T_ItemDTO> GetItems(IEnumerable<string> filter, StageId stage_id) =>
        [.. filter.Select(GetItem).OfType<T_ItemDTO>().Where(item => item.IsAvailableInStage(stage_id))];

    public List<T_ItemDTO> GetItemsSorted(StageId stage_id) =>
        [.. GetItems(stage_id).OrderBy(static item => item.order)];

    /// <summary>
    /// Returns the next level of each item that a cafe can have. It's null for an item at its last level.
    /// </summary>
    public List<T_ItemLevelDTO?> GetUpgrades(StageId stage_id) =>
        GetItems(stage_id).ConvertAll(item => item.GetNextLevelData(stage_id));

    public List<T_ItemLevelDTO?> GetUpgrades(IReadOnlyCollection<string> filter, StageId stage_id) =>
        GetItems(stage_id)
            .FindAll(item => filter.Contains(item.Id))
            .ConvertAll(item => item.GetNextLevelData(stage_id));

    /// <summary>Returns the fraction of the upgrades in a cafe that the player has.</summary>
    public virtual float GetUpgradesProgress(StageId stage_id) => 0;

    /// <summary>
    /// Raises an item by one level, and saves that. Returns false if there is no such item, or if it's already at its
    /// last level.
    /// </summary>
    public bool Upgrade(string item_id, StageId stage_id) =>
        Change(item_id, stage_id, item => item.Upgrade(stage_id, saveOnDisk: true));

    public bool UpgradeMax(string item_id, StageId stage_id) =>
        Change(item_id, stage_id, item => item.UpgradeMax(stage_id));

    private protected bool Change(string item_id, StageId stage_id, Func<T_ItemDTO, bool> change)
    {
        if (GetItem(item_id) is not { } item)
            return false;
        var old = item.GetLevel(stage_id);
        if (!change(item))
            return false;
        onItemChange.Raise(handler => handler(item.GetLevelData(old), item.GetLevelData(stage_id)));
        return true;
    }
}
