namespace Kettlorum.Game;

/// <summary>Brings the truck's things when the player climbs in. They come out of the scene "EmbebedLoaderFTR".</summary>
public sealed class DLCManagerFoodtruck : DlcModule, IDlcModuleStage
{
    const string code = nameof(StageId.FTR);

    /// <summary>Null while the truck is not there.</summary>
    DLCFoodtruckResources? dlc_res;

    DLCStageResources2? Kitchen => dlc_res?.kitchen;

    /// <summary>On the truck, and nowhere else.</summary>
    public override bool CanExecute() => GameConfigFoodtruck.IsFoodtruck() && LevelManager.instance.Stage == StageId.FTR;

    public override void Unload() => dlc_res = null;

    public override bool Load(string assetToLoad, DLCManager.ResourceId resource_id, Action? onLoadSucceed, Action? onLoadFailed)
    {
        if (!CanExecute() || assetToLoad != code) return false;
        DLCManager.instance.Run(LoadEmbedded(onLoadSucceed, onLoadFailed));
        return true;
    }

    IEnumerator<object?> LoadEmbedded(Action? onLoadSucceed, Action? onLoadFailed)
    {
        yield return DLCManager.instance.Clean();
        const string scene = $"EmbebedLoader{code}";
        var loading = Scenes.LoadBeside(scene);
        yield return Wait.Until(() => loading.IsDone);
        dlc_res = Scenes.Find<EmbebedLoader>()?.dlc_foodtruck_res;
        Scenes.Unload(scene);
        yield return null;
        if (dlc_res is null)
        {
            Tracking.LogError(new InvalidDataException($"DLC load failed: {code}"));
            onLoadFailed?.Invoke();
        }
        else onLoadSucceed?.Invoke();
    }

    public Template? GetSpot(string Id, int level) => Kitchen?.spot_spawner?.GetSpot(Id, level);
    public Template? GetExtraSpot(string Id, int level, int index) => Kitchen?.spot_spawner?.GetExtraSpot(Id, level, index);
    public Template? GetMap() => Kitchen?.map_tile;
    public Template? GetPrefabByID(string prefabID) => dlc_res?.GetPrefabById(prefabID);
    public Picture? GetSpriteByID(string spriteID) => dlc_res is null ? null : DLCFoodtruckResources.GetSpriteByID(spriteID);
    public SpotIcoSpawner.SpotIcoDTO? GetSpotIco(string id) => Kitchen?.spot_ico_spawner?.GetIco(id);
    public ProductIcoSpawner.ProductIcoDTO? GetProductIco(string id) => Kitchen?.product_ico_spawner?.GetIco(id);
    public Picture? GetThumb(string spot_id, int level) => Kitchen?.shop_thumbs?.GetSprite(spot_id, level);
    public SpriteDict? GetBurnedScenery() => Kitchen?.scenery_burned_dict;
    public SpriteDict? GetBurnedThumbs() => Kitchen?.thumbs_burned_dict;
}
