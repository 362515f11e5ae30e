namespace Kettlorum.Game.Machines;

/// <summary>Brings things of another kind of cafe, such as the foodtruck.</summary>
public abstract class DlcModule
{
    /// <summary>Whether this module has the word now, before any cafe.</summary>
    public virtual bool CanExecute() => false;

    public virtual void Init() { }

    public virtual bool IsReady() => true;

    public virtual void Unload() { }

    /// <summary>False when the cafe is none of its own; else it calls back once.</summary>
    public virtual bool Load(
        string assetToLoad,
        DLCManager.ResourceId resource_id,
        Action? onLoadSucceed,
        Action? onLoadFailed
    ) => false;
}

/// <summary>The module that brings the food truck.</summary>
public interface IDLcModuleFoodtruck
{
    /// <summary>The package that it brings.</summary>
    DLCManager.DLCStageDTO GetDlc();
}

/// <summary>A module that can be asked for the things of a cafe. Null tells to ask on.</summary>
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
