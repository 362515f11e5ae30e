namespace Kettlorum.Game.Economy;

/// <summary>
/// All items of one category, such as hats: which of them the player owns, which one is shown, and which one is only
/// being tried on.
/// </summary>
/// <param name="id">The category.</param>
/// <param name="first">The name of the item that is shown in a new game.</param>
public abstract partial class ItemCollectDTO<T_ItemId, T_ItemLevelDTO>(T_ItemId id, string first)
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : ItemCollectLevelDTO<T_ItemId>
{
    readonly Dictionary<string, T_ItemLevelDTO> dict_collection = [];
    readonly BanCount bans = new();
    string preview = "";

    public T_ItemId id { get; } = id;
    public List<T_ItemLevelDTO> collection = [];

    /// <summary>The name of the item that replaces the chosen one while an item of another category bans it.</summary>
    public string banned_version_name = "";

    /// <summary>
    /// The name of the item that is shown while the whole category is banned. If it's empty, <see
    /// cref="banned_version_name"/> is shown.
    /// </summary>
    public string banned_category_version_name = "";

    public bool IsBanned => bans.IsBanned;

    /// <inheritdoc cref="ItemCollectLevelDTO{T_ItemId}.Ban"/>
    public bool Ban() => bans.Ban();

    /// <inheritdoc cref="ItemCollectLevelDTO{T_ItemId}.Unban"/>
    public bool Unban() => bans.Unban();

    internal void LiftBans()
    {
        bans.Clear();
        foreach (var item in collection)
            item.LiftBans();
    }

    public void Init()
    {
        flags = new($"_{id}_collection", CollectionSaveData);
        foreach (var item in collection)
        {
            dict_collection.Add(item.name, item);
            item.Init();
        }
    }

    public T_ItemLevelDTO? GetSelection(string _name) => dict_collection.GetValueOrDefault(_name);

    /// <summary>Returns the item that the player has chosen, even if it's banned.</summary>
    public T_ItemLevelDTO? GetSelectionIgnoreBan() => GetSelection(preview.Length > 0 ? preview : selection);

    /// <summary>
    /// Returns the item that is shown. If the chosen item or its category is banned, that's the replacement.
    /// </summary>
    public T_ItemLevelDTO? GetSelection()
    {
        if (IsBanned)
            return GetSelection(
                banned_category_version_name.Length > 0 ? banned_category_version_name : banned_version_name
            );
        if (GetSelectionIgnoreBan() is not { } chosen)
            return null;
        return chosen.IsBanned || chosen.IsBlockedByExclusive() ? GetSelection(banned_version_name) : chosen;
    }

    /// <summary>Gives the player an item, and shows it.</summary>
    public bool Adquire(string _name)
    {
        if (GetSelection(_name) is not { } item)
            return false;
        item.IsCollected = true;
        Select(_name);
        return true;
    }

    /// <summary>Gives the player an item, but doesn't show it.</summary>
    public virtual bool Collect(string _name, bool save)
    {
        if (GetSelection(_name) is not { } item)
            return false;
        item.IsCollected = true;
        if (save)
            SaveOwned();
        return true;
    }

    /// <summary>Tries an item on. Returns false if it's banned.</summary>
    /// <param name="_name">The name of the item.</param>
    /// <param name="_equip_if_collected">If true, the player keeps the item on if they own or rent it.</param>
    public bool Preview(string _name, bool _equip_if_collected)
    {
        if (GetSelection(_name) is not { IsBanned: false } item || item.IsBlockedByExclusive())
            return false;
        preview = _name;
        if (_equip_if_collected && (item.IsCollected || item.IsRented))
            Select(_name);
        return true;
    }

    /// <summary>Takes off the item that was only being tried on. Returns false if there was none.</summary>
    public bool FlushPreview()
    {
        var wasTrying = preview.Length > 0;
        preview = "";
        return wasTrying;
    }

    /// <summary>Makes the player wear or show an item from now on. Whatever is being tried on is taken off.</summary>
    void Select(string name)
    {
        selection = name;
        preview = "";
        SaveOwned();
    }

    public virtual void OnResetAllData(bool success, OperationStatus status)
    {
        // If the reset has failed, nothing has changed.
        if (!success)
            return;
        selection = preview = first;
        foreach (var item in collection)
            item.OnResetAllData(success, status);
    }
}
