/*
 * Holds a single set of truck content, dlc_res, and answers lookups for machines, icons and
 * pictures from it. Load picks one of two coroutines by dlc_foodtruck.set_as_embebed. Both end in
 * ReportResult, which judges success only by whether dlc_res is filled and then runs one of the
 * caller's callbacks. While dlc_res is null, lookups return null instead of throwing, so callers
 * should wait for the success callback.
 */
namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Loads the truck's content when the player enters the truck, either from the scene "EmbebedLoaderFTR" or from a
/// downloaded package.
/// </summary>
public sealed partial class DLCManagerFoodtruck : DlcModule, IDlcModuleStage, IDLcModuleFoodtruck
{
    /// <summary>
    /// Serves both as the asset name that Load accepts and as the end of the embedded scene's name,
    /// so renaming the enum member changes both.
    /// </summary>
    const string code = nameof(StageId.FTR);

    public DLCManager.DLCStageDTO dlc_foodtruck = new(StageId.FTR);

    /// <summary>The loaded content. Null while it isn't loaded.</summary>
    DLCFoodtruckResources? dlc_res;

    DLCStageResources2? Kitchen => dlc_res?.kitchen;

    /// <summary>
    /// Returns true if this module is responsible for loading content, which is only the case on the truck.
    /// </summary>
    public override bool CanExecute() =>
        GameConfigFoodtruck.IsFoodtruck() && LevelManager.instance.Stage == StageId.FTR;

    public DLCManager.DLCStageDTO GetDlc() => dlc_foodtruck;

    public override void Init() => dlc_foodtruck.Init();

    public override void Unload() => dlc_res = null;

    public override bool Load(
        string assetToLoad,
        DLCManager.ResourceId resource_id,
        Action? onLoadSucceed,
        Action? onLoadFailed
    )
    {
        // On this path neither callback runs; the return value alone tells the caller that the
        // request was declined.
        if (!CanExecute() || assetToLoad != code)
            return false;
        DLCManager.instance.StartRoutine(
            dlc_foodtruck.set_as_embebed
                ? LoadEmbedded(onLoadSucceed, onLoadFailed)
                : LoadRemote(onLoadSucceed, onLoadFailed)
        );
        // Means only that loading was started. It can still fail, which is reported through
        // onLoadFailed.
        return true;
    }

    IEnumerator<object?> LoadRemote(Action? onLoadSucceed, Action? onLoadFailed)
    {
        yield return DLCManager.instance.Clean();
        var package = DownloadManager.instance.Load(dlc_foodtruck.bundle_name, dlc_foodtruck.hash);
        // Marks a missing package, so that the player can download it again.
        if (package is null)
            dlc_foodtruck.status = DLCbaseDTO.Status.NotDownloaded;
        else if (dlc_foodtruck.Read(package) is { } kitchen)
            dlc_res = new() { kitchen = kitchen };
        // The reason is passed in every case but used only if dlc_res is null: "ParseError" then
        // stands for a package that was found but gave no kitchen.
        ReportResult(package is null ? "BundleNotFound" : "ParseError", onLoadSucceed, onLoadFailed);
    }

    IEnumerator<object?> LoadEmbedded(Action? onLoadSucceed, Action? onLoadFailed)
    {
        yield return DLCManager.instance.Clean();
        const string scene = $"EmbebedLoader{code}";
        var loading = Scenes.LoadAdditive(scene);
        yield return Wait.Until(() => loading.IsDone);
        // Has to happen between loading and unloading, while the scene's loader can still be
        // found. Without a loader the result is null, which is reported as a failure.
        dlc_res = Scenes.Find<EmbebedLoader>()?.dlc_foodtruck_res;
        Scenes.Unload(scene);
        yield return null;
        ReportResult("ParseError", onLoadSucceed, onLoadFailed);
    }

    /// <param name="error">The reason if nothing could be loaded.</param>
    void ReportResult(string error, Action? onLoadSucceed, Action? onLoadFailed)
    {
        if (dlc_res is null)
        {
            Tracking.Log($"DLC load failed {code} with error {error}");
            // The exception is logged, not thrown, so onLoadFailed still runs.
            Tracking.LogError(new InvalidDataException("DLC load failed"));
            onLoadFailed?.Invoke();
        }
        else
            onLoadSucceed?.Invoke();
    }

    public Template? GetSpot(string Id, int level) => Kitchen?.spot_spawner?.GetSpot(Id, level);

    public Template? GetExtraSpot(string Id, int level, int index) =>
        Kitchen?.spot_spawner?.GetExtraSpot(Id, level, index);

    public Template? GetMap() => Kitchen?.map_tile;

    public Template? GetPrefabByID(string prefabID) => dlc_res?.GetPrefabById(prefabID);

    /// <summary>
    /// The picture lookup is static and needs no loaded content; the check makes it return null
    /// before loading, like the other lookups.
    /// </summary>
    public Picture? GetSpriteByID(string spriteID) =>
        dlc_res is null ? null : DLCFoodtruckResources.GetSpriteByID(spriteID);

    public SpotIcoSpawner.SpotIcoDTO? GetSpotIco(string id) => Kitchen?.spot_ico_spawner?.GetIco(id);

    public ProductIcoSpawner.ProductIcoDTO? GetProductIco(string id) => Kitchen?.product_ico_spawner?.GetIco(id);

    public Picture? GetThumb(string spot_id, int level) => Kitchen?.shop_thumbs?.GetSprite(spot_id, level);

    public SpriteDict? GetBurnedThumbs() => Kitchen?.thumbs_burned_dict;
}
