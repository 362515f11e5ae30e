namespace Kettlorum.Game.Economy;

/// <summary>All things of one kind, such as hats: which the player owns, which one he shows, and which one he only tries on.</summary>
/// <param name="id">Which kind.</param>
/// <param name="first">What a new player shows.</param>
public abstract partial class ItemCollectDTO<T_ItemId, T_ItemLevelDTO>(T_ItemId id, string first)
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : ItemCollectLevelDTO<T_ItemId>
{
    readonly Dictionary<string, T_ItemLevelDTO> dict_collection = [];
    readonly BanCount bans = new();
    string preview = "";

    public T_ItemId id { get; } = id;
    public List<T_ItemLevelDTO> collection = [];

    /// <summary>Shown in place of an item that does not go with the rest.</summary>
    public string banned_version_name = "";

    /// <summary>Shown while nothing of this kind goes with the rest. Empty for <see cref="banned_version_name"/>.</summary>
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

    /// <summary>What the player has chosen, be it allowed or not.</summary>
    public T_ItemLevelDTO? GetSelectionIgnoreBan() => GetSelection(preview.Length > 0 ? preview : selection);

    /// <summary>What is really shown.</summary>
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

    /// <summary>The player owns it from now on, and shows it.</summary>
    public bool Adquire(string _name)
    {
        if (GetSelection(_name) is not { } item)
            return false;
        item.IsCollected = true;
        Select(_name);
        return true;
    }

    /// <summary>The player owns it from now on.</summary>
    public virtual bool Collect(string _name, bool save)
    {
        if (GetSelection(_name) is not { } item)
            return false;
        item.IsCollected = true;
        if (save)
            SaveOwned();
        return true;
    }

    /// <summary>Tries it on. False when it does not go with the rest.</summary>
    /// <param name="_name">Which.</param>
    /// <param name="_equip_if_collected">And keeps it on, if the player owns or rents it.</param>
    public bool Preview(string _name, bool _equip_if_collected)
    {
        if (GetSelection(_name) is not { IsBanned: false } item || item.IsBlockedByExclusive())
            return false;
        preview = _name;
        if (_equip_if_collected && (item.IsCollected || item.IsRented))
            Select(_name);
        return true;
    }

    /// <summary>Takes off what was only tried on. False when there was nothing.</summary>
    public bool FlushPreview()
    {
        var wasTrying = preview.Length > 0;
        preview = "";
        return wasTrying;
    }

    /// <summary>Puts something on. Nothing is only tried on any more.</summary>
    void Select(string name)
    {
        selection = name;
        preview = "";
        SaveOwned();
    }

    public virtual void OnResetAllData(bool success, OperationStatus status)
    {
        // A reset that failed has changed nothing.
        if (!success)
            return;
        selection = preview = first;
        foreach (var item in collection)
            item.OnResetAllData(success, status);
    }
}
