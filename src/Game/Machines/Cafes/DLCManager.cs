namespace Kettlorum.Game.Machines;

/// <summary>
/// Loads the resources of a cafe when the player enters it: its floor, its machines and its icons. They come either
/// from a scene that is named after the cafe ("EmbebedLoaderUsa") or from a downloaded package. Only one cafe is loaded
/// at a time.
/// </summary>
public sealed partial class DLCManager : OnePerGame<DLCManager>
{
    public enum ResourceId
    {
        LevelMap,
        Game,
        All,
    }

    /// <summary>The address of the folder from which packages are downloaded.</summary>
    public const string HOSTING = "https://kettlorum.example/packages";

    /// <summary>The name of the file at <see cref="HOSTING"/> that lists the packages.</summary>
    public const string HASH = "packages.json";

    /// <summary>
    /// The record of a cafe, which says whether its resources are part of the game or come from a package.
    /// </summary>
    /// <param name="bundle_name">The name of the package. Empty for a cafe that is part of the game.</param>
    /// <param name="default_hash">The version of the package that this version of the game was made for.</param>
    public sealed class DLCStageDTO(StageId stage_id, string bundle_name = "", string default_hash = "")
        : DLCbaseDTO(bundle_name)
    {
        public StageId stage_id { get; } = stage_id;

        /// <summary>True if the cafe is part of the game, so that there's nothing to download.</summary>
        public bool set_as_embebed => bundle_name == "";

        /// <summary>True if the cafe is part of the game, or its package has been downloaded.</summary>
        internal bool IsHere => set_as_embebed || status == Status.Downloaded;

        private protected override string AssetName => $"DLC{stage_id}Resources2";
        private protected override string MissingTableError => $"Error at parsing DLC{stage_id}Resources";

        /// <summary>
        /// Prepares the download. If another version of the package has already been downloaded, the game keeps using
        /// that version.
        /// </summary>
        internal void Init()
        {
            if (is_ready || set_as_embebed)
                return;
            var local = GetLocalHash();
            Init(DownloadManager.IsDownloaded(bundle_name, local) ? local : default_hash, HOSTING);
            var downloads = DownloadManager.instance;
            downloads.onDownloadProgress += OnDownloadDataProgress;
            downloads.onDownloadSucceed += OnDownloadDataSucced;
            downloads.onDownloadFailed += OnDownloadDataFailed;
        }

        /// <summary>Reads the cafe's resources from its package. Returns null if they are missing or invalid.</summary>
        internal DLCStageResources2? Read(Package package)
        {
            try
            {
                return package.TryGetTable(AssetName, out var table)
                    ? CafeResources.Of(Content.Parse<CafeTable>(table, AssetName))
                    : null;
            }
            catch (InvalidDataException fault)
            {
                Log.Warn($"Can't use package {package.Name}: {fault.Message}");
                return null;
            }
        }

        private protected override void Register(string url)
        {
            DownloadManager.instance.RegisterDownload(bundle_name, old_bundle_names, url, hash);
            MyLogger.Log($"Start DLC data download: {bundle_name}");
        }

        private protected override void ReportSuccess() => MyLogger.Log($"Succeed DLC data download: {bundle_name}");

        private protected override void ReportFailure(string error)
        {
            Tracking.Log($"DLC download failed {stage_id} with error {error}");
            Tracking.LogError(new IOException("DLC download failed"));
        }
    }

    Action? onInit;
    Action? onLoadSucceed;
    Action? onLoadFailed;

    public IReadOnlyList<DLCStageDTO> list_dlc_stage = [];
    public IReadOnlyList<DlcModule> modules = [];

    /// <summary>Templates for spots that exist in several cafes.</summary>
    public SpotSpawner spot_spawner_commons = new();

    /// <summary>The resources of the cafe that the player is in, or null while none is loaded.</summary>
    public DLCStageResources2? dlc_res;

    protected override void InstanceCreated() => spot_spawner_commons.Init();

    /// <summary>Prepares the records of all cafes, and all modules.</summary>
    /// <param name="onInit">Called once all modules are ready.</param>
    public void Init(Action onInit)
    {
        this.onInit = onInit;
        foreach (var cafe in list_dlc_stage)
            cafe.Init();
        foreach (var module in modules)
            module.Init();
    }

    protected override void Step()
    {
        if (onInit is null || !modules.All(static module => module.IsReady()))
            return;
        var callback = onInit;
        onInit = null;
        callback();
    }

    /// <summary>Returns the record of a cafe whose package has to be downloaded. Null for any other cafe.</summary>
    public DLCStageDTO? GetDLC(StageId stage_id) =>
        GetDLC2(stage_id) is { set_as_embebed: false } record ? record : null;

    /// <summary>
    /// Returns the record of the food truck's package, or null if there's no module for a food truck.
    /// </summary>
    public DLCStageDTO? GetFoodtruckDLC() => modules.OfType<IDLcModuleFoodtruck>().FirstOrDefault()?.GetDlc();

    /// <summary>
    /// Returns the record of a cafe. Null if the cafe can't be played, because it has no kitchen or its days can't be
    /// read.
    /// </summary>
    public DLCStageDTO? GetDLC2(StageId stage_id) =>
        list_dlc_stage.FirstOrDefault(record =>
            record.stage_id == stage_id && LevelManager.instance.GetStage(stage_id)?.LastDay > 0
        );

    /// <summary>Loads the resources of a cafe. Exactly one of the two callbacks is called, and only once.</summary>
    public void Load(StageId stage_id, ResourceId resource_id, Action? onLoadSucceed, Action? onLoadFailed)
    {
        if (modules.Any(module => module.Load($"{stage_id}", resource_id, onLoadSucceed, onLoadFailed)))
            return;
        Tracking.Log($"Start DLC resource load: {stage_id}");
        this.onLoadSucceed = onLoadSucceed;
        this.onLoadFailed = onLoadFailed;
        StartRoutine(GetDLC(stage_id) is { } record ? LoadRemote(record) : LoadEmbedded(stage_id));
    }

    /// <summary>
    /// Like <see cref="Load"/>, but with a single callback. It gets true if the cafe was loaded, otherwise false.
    /// </summary>
    public void LoadSeason(StageId stage_to_load, Action<bool> onLoadSeason) =>
        Load(stage_to_load, ResourceId.All, () => onLoadSeason(true), () => onLoadSeason(false));

    IEnumerator<object?> LoadRemote(DLCStageDTO record)
    {
        yield return Clean();
        if (DownloadManager.instance.Load(record.bundle_name, record.hash) is not { } package)
        {
            // Makes the game offer the download again.
            record.status = DLCbaseDTO.Status.NotDownloaded;
            Fail(record.stage_id, "BundleNotFound");
            yield break;
        }
        dlc_res = record.Read(package);
        if (dlc_res is null)
        {
            Unload();
            Fail(record.stage_id, "ParseError");
            yield break;
        }
        MyLogger.Log($"Succeed DLC resource load: {record.stage_id}");
        FinishLoading(onLoadSucceed);
    }

    IEnumerator<object?> LoadEmbedded(StageId stage_id)
    {
        yield return Clean();
        var scene = $"EmbebedLoader{stage_id}";
        if (GetDLC2(stage_id) is null || !Scenes.IsDefined(scene))
        {
            Fail(stage_id, "DLCNotFound");
            yield break;
        }
        var loading = Scenes.LoadAdditive(scene);
        yield return Wait.Until(() => loading.IsDone);
        dlc_res = Scenes.Find<EmbebedLoader>()?.GetResource();
        Scenes.Unload(scene);
        yield return null;
        if (dlc_res is null)
        {
            Fail(stage_id, "ParseError");
            yield break;
        }
        dlc_res.Init();
        MyLogger.Log($"Succeed DLC resource load: {stage_id}");
        FinishLoading(onLoadSucceed);
    }

    void Fail(StageId stage_id, string error)
    {
        FinishLoading(onLoadFailed);
        Tracking.Log($"DLC load failed {stage_id} with error {error}");
        Tracking.LogError(new InvalidDataException("DLC load failed"));
    }

    void FinishLoading(Action? callback)
    {
        onLoadSucceed = null;
        onLoadFailed = null;
        callback?.Invoke();
    }

    public void Unload()
    {
        dlc_res = null;
        foreach (var module in modules)
            module.Unload();
        DownloadManager.instance.Unload();
    }

    /// <summary>
    /// Unloads everything, and then waits for a frame. This is a coroutine, so the caller has to run it as one.
    /// </summary>
    public IEnumerator<object?> Clean()
    {
        Unload();
        yield return null;
    }
}
