namespace Kettlorum.Game;

/// <summary>Clothes on offer, some of them for one cafe. So far none.</summary>
public sealed partial class OutfitCatalogManager
{
    /// <summary>Something is on offer that belongs to this cafe.</summary>
    public static bool CheckStage(StageId stage_id) => false;
}
