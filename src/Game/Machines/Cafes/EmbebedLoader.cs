namespace Kettlorum.Game.Machines;

/// <summary>Stands in a small scene of its own and brings a cafe's things along.</summary>
public sealed class EmbebedLoader(StageId stage_id, DLCStageResources2? dlc_res) : Component
{
    public StageId stage_id { get; } = stage_id;
    public DLCStageResources2? dlc_res { get; } = dlc_res;

    /// <summary>What the truck brings along in place of a cafe's things.</summary>
    public DLCFoodtruckResources? dlc_foodtruck_res { get; init; }

    public DLCStageResources2? GetResource() => dlc_res;
}
