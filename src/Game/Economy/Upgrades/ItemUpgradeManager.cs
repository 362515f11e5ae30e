namespace Kettlorum.Game.Economy;

/// <summary>All things of one kind that the player improves: the machines, the recipes. It keeps their levels and tells when one rises.</summary>
public abstract class ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
    : OnePerGame<ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : ItemUpgradeLevelDTO<T_ItemId>
    where T_ItemDTO : ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
{
    readonly Dictionary<string, T_ItemDTO> dict_item = [];

    public List<T_ItemDTO> items = [];

    /// <summary>Objects with more of the same kind. Their things are copied in.</summary>
    public List<SceneObject> extensions = [];

    /// <param name="old_item_level">Null where there was none.</param>
    /// <param name="item_level">What came in its place.</param>
    public delegate void OnItemChange(T_ItemLevelDTO? old_item_level, T_ItemLevelDTO? item_level);

    /// <summary>The player has bought a level, or was given one.</summary>
    public event OnItemChange? onItemChange;

    protected override void FirstCreated() => Init();

    public void Init()
    {
        items.AddRange(CopiesFrom(extensions));
        Index(items, dict_item);
        items.ForEach(static item => item.Init());
    }

    private protected static IEnumerable<T_ItemDTO> CopiesFrom(List<SceneObject> others) =>
        from other in others
        from item in other.Need<ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>>().items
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

    /// <summary>Takes over what another registry knows better.</summary>
    public virtual void TransferData(ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO> other) { }

    public virtual void OnLoadData() => items.ForEach(Load);

    /// <summary>Cafes that came to share a level later share the best of theirs.</summary>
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

    /// <summary>What a cafe has, owned or not.</summary>
    public List<T_ItemDTO> GetItems(StageId stage_id) => items.FindAll(item => item.IsAvailableInStage(stage_id));

    /// <summary>Those of a list that a cafe has, in the list's order.</summary>
    public List<T_ItemDTO> GetItems(IEnumerable<string> filter, StageId stage_id) =>
        [.. filter.Select(GetItem).OfType<T_ItemDTO>().Where(item => item.IsAvailableInStage(stage_id))];

    public List<T_ItemDTO> GetItemsSorted(StageId stage_id) =>
        [.. GetItems(stage_id).OrderBy(static item => item.order)];

    /// <summary>The next level of each thing that a cafe has. Null for what has no next one.</summary>
    public List<T_ItemLevelDTO?> GetUpgrades(StageId stage_id) =>
        GetItems(stage_id).ConvertAll(item => item.GetNextLevelData(stage_id));

    public List<T_ItemLevelDTO?> GetUpgrades(IReadOnlyCollection<string> filter, StageId stage_id) =>
        GetItems(stage_id)
            .FindAll(item => filter.Contains(item.Id))
            .ConvertAll(item => item.GetNextLevelData(stage_id));

    /// <summary>How much of all there is to buy in a cafe the player has: 1 is everything.</summary>
    public virtual float GetUpgradesProgress(StageId stage_id) => 0;

    /// <summary>One level up, saved. False for what is unknown or at its last level.</summary>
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
        onItemChange.TellEach(follower => follower(item.GetLevelData(old), item.GetLevelData(stage_id)));
        return true;
    }
}
