namespace Kettlorum.Game.Economy;

/// <summary>
/// Something that the player improves for all cafes together, such as a skill. The level is saved as if it belonged to
/// the first cafe. The methods ignore the cafe that is passed to them.
/// </summary>
public abstract class GlobalItemUpgradeDTO<T_ItemId, T_ItemLevelDTO> : ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : GlobalItemUpgradeLevelDTO<T_ItemId>
{
    public const StageId stage_id = StageId.Usa;

    protected GlobalItemUpgradeDTO() => save_groups = [new GlobalItemUpgradeSaveGroup()];

    private protected override StageId GetLevelSource(StageId _) => stage_id;

    /// <summary>
    /// Returns the saved level. Unlike that of other items, it isn't limited to the levels that exist.
    /// </summary>
    public override int GetLevel(StageId _) => FindSaveGroup(stage_id)?.level ?? 0;

    public void SetLevel(int l, bool saveOnDisk)
    {
        SetLevel(l, stage_id);
        if (saveOnDisk && FindSaveGroup(stage_id) is { } group)
            Save(group, group.level);
    }

    /// <summary>Sets the level, which can also go down. It's limited to the levels that exist.</summary>
    public bool SetValue(int value, StageId _, bool saveOnDisk) =>
        SetAndSaveLevel(Math.Max(0, Math.Min(value, levels.Count - 1)), stage_id, saveOnDisk);

    /// <summary>
    /// Returns true if <paramref name="level"/> is the last one. The current level makes no difference.
    /// </summary>
    public bool IsMaxed(StageId _, int level) => level >= levels.Count - 1;
}

public abstract class GlobalItemUpgradeLevelDTO<T_ItemId> : ItemUpgradeLevelDTO<T_ItemId>
    where T_ItemId : struct, Enum;

public sealed class GlobalItemUpgradeSaveGroup : ItemUpgradeSaveGroup
{
    public GlobalItemUpgradeSaveGroup() => stages_id = [StageId.Usa];
}

/// <summary>All items of one kind that the player improves for all cafes together.</summary>
public abstract class GlobalItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
    : ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : GlobalItemUpgradeLevelDTO<T_ItemId>
    where T_ItemDTO : GlobalItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
{
    public const StageId stage_id = StageId.Usa;

    /// <summary>Sets the level of an item, and saves it. Returns false if there is no such item.</summary>
    public bool SetValue(string item_id, int value, StageId _) =>
        Change(item_id, stage_id, item => item.SetValue(value, stage_id, saveOnDisk: true));
}
