namespace Kettlorum.Game.Economy;

/// <summary>A dish, a drink, or an ingredient of one. At level 0, the player doesn't know the recipe.</summary>
public sealed class ProductDTO : ItemUpgradeDTO<ProductId, ProductLevelDTO>
{
    /// <summary>The achievement that counts how many times this is sold.</summary>
    public AwardTrackerId award_tracker_id = AwardTrackerId.None;

    public string name_identifier = "";

    /// <summary>
    /// True if this can't be carried, because it stays in its machine and is added to other dishes there.
    /// </summary>
    public bool cant_grab;

    /// <summary>The ids of recipes that gain a level together with this one.</summary>
    public string[] upgradeDualityId = [];

    /// <summary>The portions that are cooked ahead with spices. Null if that isn't possible.</summary>
    public EmpowerManager.EmpowerDTO? empower;

    public string Title => name_identifier;

    public override ProductDTO Clone()
    {
        var copy = (ProductDTO)base.Clone();
        copy.empower = empower?.Clone();
        return copy;
    }

    internal override void Init() => empower?.Init();

    public bool IsValid(StageId stage_id) => GetLevelData(stage_id)?.fab_data is not null;

    public override bool Upgrade(StageId stage_id, bool saveOnDisk)
    {
        if (!base.Upgrade(stage_id, saveOnDisk))
            return false;
        if (saveOnDisk)
            UpgradePartners(stage_id, [this]);
        return true;
    }

    /// <summary>
    /// Upgrades the linked recipes, and those that are linked to them in turn. None is upgraded twice.
    /// </summary>
    void UpgradePartners(StageId stage_id, HashSet<ProductDTO> upgraded)
    {
        foreach (var id in upgradeDualityId)
            if (
                ProductManager.instance.GetItem(id) is { } partner
                && upgraded.Add(partner)
                && partner.UpgradeAlone(stage_id)
            )
                partner.UpgradePartners(stage_id, upgraded);
    }

    bool UpgradeAlone(StageId stage_id) => base.Upgrade(stage_id, saveOnDisk: true);
}
