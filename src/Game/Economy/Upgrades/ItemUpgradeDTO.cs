namespace Kettlorum.Game.Economy;

/// <summary>
/// Something that the player improves level by level, in each cafe anew: a machine, a recipe. Level 0 is to have none, the last level has
/// nothing after it. Cafes of one group share the level.
/// </summary>
public abstract class ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : ItemUpgradeLevelDTO<T_ItemId>
{
    /// <summary>Far below any level that content could ask for.</summary>
    const int Lowest = -999;

    /// <summary>What the designer calls it.</summary>
    public string name = "";

    /// <summary>Counts in place of <see cref="id"/> when there is one: not everything is in the enumeration.</summary>
    public string string_id = "";
    public T_ItemId id;

    /// <summary>Another thing whose saved level this one shares. None when it has its own.</summary>
    public T_ItemId override_item_save_id;
    public string override_item_save_string_id = "";

    /// <summary>Its place in lists that are shown.</summary>
    public int order;

    public List<T_ItemLevelDTO> levels = [];
    public List<ItemUpgradeSaveGroup> save_groups = [];

    public string Id => string_id.Length > 0 ? string_id : $"{id}";
    public string OverrideItemSaveId =>
        override_item_save_string_id.Length > 0 ? override_item_save_string_id : $"{override_item_save_id}";

    int Last => levels.Count - 1;

    /// <summary>Which cafe counts when this one is asked for.</summary>
    private protected virtual StageId Serving(StageId stage_id) => stage_id;

    /// <summary>Another player's copy, to be improved without touching this one.</summary>
    public virtual ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO> Clone()
    {
        var copy = (ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>)MemberwiseClone();
        copy.levels = levels.ConvertAll(static level => (T_ItemLevelDTO)level.Clone());
        copy.save_groups = save_groups.ConvertAll(static group => group.Clone());
        return copy;
    }

    /// <summary>All that the designer says of it is known.</summary>
    internal virtual void Init() { }

    /// <summary>The name that the level is saved under.</summary>
    public string SaveId(StageId stage_id)
    {
        stage_id = Serving(stage_id);
        var shared = OverrideItemSaveId;
        if (shared is "MacNone" or "None")
            return $"_{Id}{stage_id}";
        // What the player has built for one season's feast is still there in the next.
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

    /// <summary>Null for a cafe that does not have it.</summary>
    public ItemUpgradeSaveGroup? FindSaveGroup(StageId stage_id)
    {
        stage_id = Serving(stage_id);
        foreach (var group in save_groups)
            if (group.stages_id.Contains(stage_id))
                return group;
        return null;
    }

    /// <summary>Whether the cafe can have it. <see cref="StageId.None"/> asks whether any can.</summary>
    public bool IsAvailableInStage(StageId stage_id) =>
        Serving(stage_id) == StageId.None ? save_groups.Count > 0 : FindSaveGroup(stage_id) is not null;

    public int GetLevel() => GetLevel(LevelManager.instance.Stage);

    public virtual int GetLevel(StageId stage_id) => GetOwnLevel(stage_id);

    /// <summary>Without what is only lent.</summary>
    int GetOwnLevel(StageId stage_id) =>
        FindSaveGroup(stage_id) is { } group ? Math.Min(Math.Max(group.level, Lowest), Last) : 0;

    /// <summary>Null past either end.</summary>
    public T_ItemLevelDTO? GetLevelData(int l) => l >= 0 && l < levels.Count ? levels[l] : null;

    public T_ItemLevelDTO? GetLevelData(StageId stage_id) => GetLevelData(GetLevel(stage_id));

    public T_ItemLevelDTO? GetLevelData() => GetLevelData(GetLevel());

    /// <summary>What comes after the present level. Null at the last one.</summary>
    public T_ItemLevelDTO? GetNextLevelData(StageId stage_id) => GetLevelData(GetLevel(stage_id) + 1);

    public T_ItemLevelDTO? GetNextLevelData() => GetNextLevelData(LevelManager.instance.Stage);

    /// <summary>Sets the level until the game is loaded again: this saves nothing.</summary>
    public void SetLevel(int l, StageId stage_id)
    {
        if (FindSaveGroup(stage_id) is { } group)
            group.level = Math.Max(0, Math.Min(l, Last));
    }

    /// <summary>One level up. False at the last one.</summary>
    public virtual bool Upgrade(StageId stage_id, bool saveOnDisk) =>
        !IsMaxed(stage_id) && Raise(GetLevel(stage_id) + 1, stage_id, saveOnDisk);

    /// <summary>Up to the last level, for good: also where it is lent already. False when the player owns it.</summary>
    public virtual bool UpgradeMax(StageId stage_id) => !OwnsLast(stage_id) && Raise(Last, stage_id, saveOnDisk: true);

    public bool IsMaxed(StageId stage_id) => GetLevel(stage_id) == Last;

    /// <summary>It stays at the last level whatever runs out.</summary>
    internal bool OwnsLast(StageId stage_id) => GetOwnLevel(stage_id) == Last;

    public bool IsMaxedLess1(StageId stage_id) => GetLevel(stage_id) + 1 == Last;

    /// <summary>Levels still to come, of what counts for the cafe's progress.</summary>
    public int GetRemainingPoints(StageId stage_id) =>
        GetIgnorePoint() || !IsAvailableInStage(stage_id) ? 0 : Last - GetLevel(stage_id);

    public bool GetIgnorePoint() => SpotDTO.IsComfort(Id) || SpotDTO.IsBeauty(Id) || SpotDTO.IsArcade(Id);

    /// <summary>Back to what a new player has.</summary>
    public void Reset(StageId stage_id)
    {
        if (FindSaveGroup(stage_id) is not { } group)
            return;
        group.level = group.original_level;
        Save(group, group.level);
    }

    private protected bool Raise(int level, StageId stage_id, bool saveOnDisk)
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
