namespace Kettlorum.Game.Machines;

/// <summary>
/// Holds the resources of a cafe, in a small scene that is only loaded to get them, and then closed again.
/// </summary>
public sealed class EmbebedLoader(StageId stage_id, DLCStageResources2? dlc_res) : Component
{
    public StageId stage_id { get; } = stage_id;
    public DLCStageResources2? dlc_res { get; } = dlc_res;

    /// <summary>The resources of the food truck, or null if this is the scene of a cafe.</summary>
    public DLCFoodtruckResources? dlc_foodtruck_res { get; init; }

    public DLCStageResources2? GetResource() => dlc_res;
}
