namespace Kettlorum.Game.Economy;

/// <summary>All machines and other spots of all cafes.</summary>
public sealed partial class SpotManager : ItemUpgradeManager<SpotId, SpotLevelDTO, SpotDTO>
{
    public static new SpotManager instance => (SpotManager)ItemUpgradeManager<SpotId, SpotLevelDTO, SpotDTO>.instance;

    readonly Dictionary<string, SpotDTO> dict_old_items = [];

    /// <summary>
    /// The former spots of cafes that have been rebuilt since. They are needed to calculate how much the player had
    /// paid for them.
    /// </summary>
    public List<SpotDTO> old_items = [];

    /// <summary>Objects with further spot managers, whose spots are copied to <see cref="old_items"/>.</summary>
    public List<SceneObject> old_extension = [];

    protected override void InstanceCreated()
    {
        old_items.AddRange(CopiesFrom(old_extension));
        Index(old_items, dict_old_items);
        base.InstanceCreated();
    }

    public SpotDTO? GetOldItem(string id) => dict_old_items.GetValueOrDefault(id);

    public List<SpotDTO> GetOldItems(StageId stage_id) => old_items.FindAll(item => item.IsAvailableInStage(stage_id));

    /// <summary>Copies the prices from another manager, level by level.</summary>
    public override void TransferData(ItemUpgradeManager<SpotId, SpotLevelDTO, SpotDTO> other)
    {
        foreach (var source in other.items)
            if (GetItem(source.Id) is { } target)
                foreach (var (level, sourceLevel) in target.levels.Zip(source.levels))
                    level.TransferData(sourceLevel);
    }

    public override void OnLoadData()
    {
        base.OnLoadData();
        old_items.ForEach(Load);
        RememberProgress();
    }
}
