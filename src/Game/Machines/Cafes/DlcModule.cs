namespace Kettlorum.Game.Machines;

/// <summary>Provides the resources for a special kind of cafe, such as the food truck.</summary>
public abstract class DlcModule
{
    /// <summary>
    /// Returns true while this module is active. Its resources then take precedence over those of a normal cafe.
    /// </summary>
    public virtual bool CanExecute() => false;

    public virtual void Init() { }

    public virtual bool IsReady() => true;

    public virtual void Unload() { }

    /// <summary>
    /// Loads a cafe, and then calls one of the two callbacks, once. If the cafe doesn't belong to this module, returns
    /// false and calls neither.
    /// </summary>
    public virtual bool Load(
        string assetToLoad,
        DLCManager.ResourceId resource_id,
        Action? onLoadSucceed,
        Action? onLoadFailed
    ) => false;
}

/// <summary>The module that provides the food truck.</summary>
public interface IDLcModuleFoodtruck
{
    /// <summary>The record of the food truck's package.</summary>
    DLCManager.DLCStageDTO GetDlc();
}

/// <summary>
/// A module that provides resources for the current cafe. Its methods return null for each resource that the module
/// doesn't have. The next module is asked then.
/// </summary>
public partial interface IDlcModuleStage
{
    Template? GetSpot(string Id, int level);
    Template? GetExtraSpot(string Id, int level, int index) => null;
    Template? GetMap() => null;
    Template? GetPrefabByID(string prefabID) => null;
    Picture? GetSpriteByID(string spriteID) => null;
    SpotIcoSpawner.SpotIcoDTO? GetSpotIco(string id);
    ProductIcoSpawner.ProductIcoDTO? GetProductIco(string id);
    Picture? GetThumb(string spot_id, int level);
    SpriteDict? GetBurnedThumbs();
}
