namespace Kettlorum.Game.Economy;

/// <summary>What the player improves once for all cafes: the skills. The level is kept with the first cafe, whichever is asked for.</summary>
public abstract class GlobalItemUpgradeDTO<T_ItemId, T_ItemLevelDTO> : ItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : GlobalItemUpgradeLevelDTO<T_ItemId>
{
    public const StageId stage_id = StageId.Usa;

    protected GlobalItemUpgradeDTO() => save_groups = [new GlobalItemUpgradeSaveGroup()];

    private protected override StageId Serving(StageId _) => stage_id;

    /// <summary>The level as it is kept: content may ask for more than there is.</summary>
    public override int GetLevel(StageId _) => FindSaveGroup(stage_id)?.level ?? 0;

    public void SetLevel(int l, bool saveOnDisk)
    {
        SetLevel(l, stage_id);
        if (saveOnDisk && FindSaveGroup(stage_id) is { } group)
            Save(group, group.level);
    }

    /// <summary>Sets any level there is, up or down.</summary>
    public bool SetValue(int value, StageId _, bool saveOnDisk) =>
        Raise(Math.Max(0, Math.Min(value, levels.Count - 1)), stage_id, saveOnDisk);

    /// <summary>Whether this level, not the present one, would be the last.</summary>
    public bool IsMaxed(StageId _, int level) => level >= levels.Count - 1;
}

public abstract class GlobalItemUpgradeLevelDTO<T_ItemId> : ItemUpgradeLevelDTO<T_ItemId>
    where T_ItemId : struct, Enum;

public sealed class GlobalItemUpgradeSaveGroup : ItemUpgradeSaveGroup
{
    public GlobalItemUpgradeSaveGroup() => stages_id = [StageId.Usa];
}

/// <summary>All things of one kind that the player improves once for all cafes.</summary>
public abstract class GlobalItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
    : ItemUpgradeManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
    where T_ItemId : struct, Enum
    where T_ItemLevelDTO : GlobalItemUpgradeLevelDTO<T_ItemId>
    where T_ItemDTO : GlobalItemUpgradeDTO<T_ItemId, T_ItemLevelDTO>
{
    public const StageId stage_id = StageId.Usa;

    /// <summary>Sets any level there is, and saves it. False for what is unknown.</summary>
    public bool SetValue(string item_id, int value, StageId _) =>
        Change(item_id, stage_id, item => item.SetValue(value, stage_id, saveOnDisk: true));
}
