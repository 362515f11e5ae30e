namespace Kettlorum.Game.Economy;

/// <summary>
/// Everything that the player can own and show, by category, such as the cook's wardrobe or the dances. The item shown
/// in one category may ban items in another, which are then replaced.
/// </summary>
public abstract partial class ItemCollectManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
    : OnePerGame<ItemCollectManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : ItemCollectLevelDTO<T_ItemId>
    where T_ItemDTO : ItemCollectDTO<T_ItemId, T_ItemLevelDTO>
{
    readonly Dictionary<T_ItemId, T_ItemDTO> dict_item = [];

    public T_ItemDTO[] items = [];

    /// <param name="old_item_level">The item that was visible before.</param>
    /// <param name="item_level">The item that is visible now.</param>
    public delegate void OnItemChange(T_ItemLevelDTO? old_item_level, T_ItemLevelDTO? item_level);

    public event OnItemChange? onItemChange;

    /// <summary>Called when a whole category has been banned, or allowed again.</summary>
    public Action? onCategoryBanChange;

    protected override void InstanceCreated() => Init();

    /// <summary>Indexes the catalogue. Throws an exception if a name occurs twice in a category.</summary>
    public void Init()
    {
        foreach (var category in items)
        {
            dict_item.Add(category.id, category);
            foreach (var (i, item) in category.collection.Index())
            {
                item.id = category.id;
                item.collection_id = i;
            }
            category.Init();
        }
    }

    protected override void Started()
    {
        SaveManager.instance.onResetedData += OnResetAllData;
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);
    }

    protected override void InstanceDestroyed()
    {
        if (SaveManager.Exists)
            SaveManager.instance.onResetedData -= OnResetAllData;
    }

    public virtual void OnLoadData()
    {
        foreach (var category in items)
            category.OnLoadData();
        ApplyBans();
    }

    public virtual void OnResetAllData(bool success, OperationStatus status)
    {
        foreach (var category in items)
            category.OnResetAllData(success, status);
        if (success)
            ApplyBans();
    }

    public T_ItemDTO? GetItem(T_ItemId id) => dict_item.GetValueOrDefault(id);

    public T_ItemDTO? GetItem(string s_item_id) => GetItem(Parser.StringToEnum<T_ItemId>(s_item_id));

    public T_ItemDTO[] GetItems() => items;

    public List<T_ItemDTO> GetItems(List<string> filter) =>
        [.. items.Where(category => filter.Contains($"{category.id}"))];

    /// <summary>Finds an item in any category.</summary>
    public T_ItemLevelDTO? GetItemSelection(string s_name) =>
        items.Select(category => category.GetSelection(s_name)).FirstOrDefault(static item => item is not null);

    public virtual bool Adquire(T_ItemId item_id, string _name) =>
        GetItem(item_id) is { } category && Change(category, () => category.Adquire(_name));

    public virtual bool Collect(T_ItemId item_id, string _name, bool save) =>
        GetItem(item_id)?.Collect(_name, save) ?? false;

    /// <inheritdoc cref="ItemCollectDTO{T_ItemId, T_ItemLevelDTO}.Preview"/>
    public bool Preview(T_ItemId item_id, string _name, bool _equip_if_collected) =>
        GetItem(item_id) is { IsBanned: false } category
        && Change(category, () => category.Preview(_name, _equip_if_collected));

    /// <summary>Takes off everything that is only being tried on.</summary>
    public void FlushPreview()
    {
        foreach (var category in items)
        {
            var old = category.GetSelectionIgnoreBan();
            if (category.FlushPreview())
                CheckBans(old, category.GetSelection());
        }
    }

    bool Change(T_ItemDTO category, Func<bool> change)
    {
        var old = category.GetSelectionIgnoreBan();
        var hasChanged = change();
        if (hasChanged)
            CheckBans(old, category.GetSelection());
        onItemChange.Raise(handler => handler(old, category.GetSelection()));
        return hasChanged;
    }
}
