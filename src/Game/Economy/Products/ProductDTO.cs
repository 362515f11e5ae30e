namespace Kettlorum.Game.Economy;

/// <summary>A dish or a drink, or what one is made of. At level 0 the recipe is not learned.</summary>
public sealed class ProductDTO : ItemUpgradeDTO<ProductId, ProductLevelDTO>
{
    /// <summary>The achievement that counts its sales.</summary>
    public AwardTrackerId award_tracker_id = AwardTrackerId.None;

    public string name_identifier = "";

    /// <summary>Stays in its machine, where it is added to other dishes.</summary>
    public bool cant_grab;

    /// <summary>Whoever learns a level of this one learns a level of those, too.</summary>
    public string[] upgradeDualityId = [];

    /// <summary>Portions cooked ahead with spices. Null where that cannot be done.</summary>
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

    /// <summary>Each brings its own, and nobody twice.</summary>
    void UpgradePartners(StageId stage_id, HashSet<ProductDTO> company)
    {
        foreach (var id in upgradeDualityId)
            if (
                ProductManager.instance.GetItem(id) is { } partner
                && company.Add(partner)
                && partner.UpgradeAlone(stage_id)
            )
                partner.UpgradePartners(stage_id, company);
    }

    bool UpgradeAlone(StageId stage_id) => base.Upgrade(stage_id, saveOnDisk: true);
}
