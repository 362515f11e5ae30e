namespace Kettlorum.Game.Economy;

/// <summary>
/// Something that the player improves level by level, such as a machine or a recipe. Each cafe has its own level of it,
/// unless several cafes form a group and share one. At level 0, the player doesn't have the item.
/// </summary>
public abstract class ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : ItemUpgradeLevelDTO<T_ItemId>
{
    /// <summary>The lowest possible level, which is far below any level in the content files.</summary>
    const int Lowest = -999;

    /// <summary>The name that designers use.</summary>
    public string name = "";

    /// <summary>Takes precedence over <see cref="id"/>, because the enumeration doesn't contain everything.</summary>
    public string string_id = "";
    public T_ItemId id;

    /// <summary>Another item whose saved level this one shares. It's None if the item has its own.</summary>
    public T_ItemId override_item_save_id;

    /// <summary>Takes precedence over <see cref="override_item_save_id"/>.</summary>
    public string override_item_save_string_id = "";

    /// <summary>The position in lists that the player sees.</summary>
    public int order;

    public List<T_ItemLevelDTO> levels = [];
    public List<ItemUpgradeSaveGroup> save_groups = [];

    public string Id => string_id.Length > 0 ? string_id : $"{id}";
    public string OverrideItemSaveId =>
        override_item_save_string_id.Length > 0 ? override_item_save_string_id : $"{override_item_save_id}";

    int LastLevel => levels.Count - 1;

    /// <summary>Returns the cafe whose saved level applies to a certain cafe. Normally that's the same cafe.</summary>
    private protected virtual StageId GetLevelSource(StageId stage_id) => stage_id;

    /// <summary>
    /// Returns a copy for another player, such as a rival in a duel. Upgrading the copy doesn't change this item.
    /// </summary>
    public virtual ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO> Clone()
    {
        var copy = (ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>)MemberwiseClone();
        copy.levels = levels.ConvertAll(static level => (T_ItemLevelDTO)level.Clone());
        copy.save_groups = save_groups.ConvertAll(static group => group.Clone());
        return copy;
    }

    /// <summary>Called when everything has been read from the content files.</summary>
    internal virtual void Init() { }

    /// <summary>Returns the id under which the level is saved.</summary>
    public string SaveId(StageId stage_id)
    {
        stage_id = GetLevelSource(stage_id);
        var shared = OverrideItemSaveId;
        if (shared is "MacNone" or "None")
            return $"_{Id}{stage_id}";
        // These seasons share a level, so what the player has built in one of them is still there in the next.
        return
            stage_id
                is StageId.Xmas20
                    or StageId.Valentine21
                    or StageId.HW21
                    or StageId.XMAS21
                    or StageId.VAL22
                    or StageId.HW22
                    or StageId.XMAS22
            ? $"_{shared}"
            : $"_{shared}{stage_id}";
    }

    /// <summary>Returns null if the cafe doesn't have this item.</summary>
    public ItemUpgradeSaveGroup? FindSaveGroup(StageId stage_id)
    {
        stage_id = GetLevelSource(stage_id);
        foreach (var group in save_groups)
            if (group.stages_id.Contains(stage_id))
                return group;
        return null;
    }

    /// <summary>
    /// Returns true if a cafe can have this item. For <see cref="StageId.None"/>, it returns true if any cafe can.
    /// </summary>
    public bool IsAvailableInStage(StageId stage_id) =>
        GetLevelSource(stage_id) == StageId.None ? save_groups.Count > 0 : FindSaveGroup(stage_id) is not null;

    public int GetLevel() => GetLevel(LevelManager.instance.Stage);

    public virtual int GetLevel(StageId stage_id) => GetOwnLevel(stage_id);

    /// <summary>
    /// Returns the level that the player owns. <see cref="GetLevel(StageId)"/> can be higher, because a VIP pass lends
    /// levels.
    /// </summary>
    int GetOwnLevel(StageId stage_id) =>
        FindSaveGroup(stage_id) is { } group ? Math.Min(Math.Max(group.level, Lowest), LastLevel) : 0;

    public T_ItemLevelDTO? GetLevelData(int l) => l >= 0 && l < levels.Count ? levels[l] : null;

    public T_ItemLevelDTO? GetLevelData(StageId stage_id) => GetLevelData(GetLevel(stage_id));

    public T_ItemLevelDTO? GetLevelData() => GetLevelData(GetLevel());

    /// <summary>Returns the level after the current one, or null if the current one is the last.</summary>
    public T_ItemLevelDTO? GetNextLevelData(StageId stage_id) => GetLevelData(GetLevel(stage_id) + 1);

    public T_ItemLevelDTO? GetNextLevelData() => GetNextLevelData(LevelManager.instance.Stage);

    /// <summary>Sets the level without saving it, so it only lasts until the game is loaded again.</summary>
    public void SetLevel(int l, StageId stage_id)
    {
        if (FindSaveGroup(stage_id) is { } group)
            group.level = Math.Max(0, Math.Min(l, LastLevel));
    }

    /// <summary>Raises the item by one level. Returns false if it's already at the last one.</summary>
    public virtual bool Upgrade(StageId stage_id, bool saveOnDisk) =>
        !IsMaxed(stage_id) && SetAndSaveLevel(GetLevel(stage_id) + 1, stage_id, saveOnDisk);

    /// <summary>
    /// Raises the item to the last level for good, even if a VIP pass already lends the player that level. Returns
    /// false if the player already owns it.
    /// </summary>
    public virtual bool UpgradeMax(StageId stage_id) =>
        !OwnsLast(stage_id) && SetAndSaveLevel(LastLevel, stage_id, saveOnDisk: true);

    public bool IsMaxed(StageId stage_id) => GetLevel(stage_id) == LastLevel;

    /// <summary>
    /// Returns true if the player owns the last level. A level that a VIP pass lends them doesn't count.
    /// </summary>
    internal bool OwnsLast(StageId stage_id) => GetOwnLevel(stage_id) == LastLevel;

    public bool IsMaxedLess1(StageId stage_id) => GetLevel(stage_id) + 1 == LastLevel;

    /// <summary>
    /// Returns how many levels are left. It's 0 for items that don't count for the progress of a cafe.
    /// </summary>
    public int GetRemainingPoints(StageId stage_id) =>
        GetIgnorePoint() || !IsAvailableInStage(stage_id) ? 0 : LastLevel - GetLevel(stage_id);

    public bool GetIgnorePoint() => SpotDTO.IsWifiOrWarranty(Id) || SpotDTO.IsBeauty(Id) || SpotDTO.IsArcade(Id);

    /// <summary>Resets the level to that of a new game.</summary>
    public void Reset(StageId stage_id)
    {
        if (FindSaveGroup(stage_id) is not { } group)
            return;
        group.level = group.original_level;
        Save(group, group.level);
    }

    private protected bool SetAndSaveLevel(int level, StageId stage_id, bool saveOnDisk)
    {
        SetLevel(level, stage_id);
        if (FindSaveGroup(stage_id) is not { } group)
            return false;
        if (saveOnDisk)
            Save(group, level);
        return true;
    }

    private protected static void Save(ItemUpgradeSaveGroup group, int level) =>
        group.saved.ForEach(saved => saved.Value = level);
}
