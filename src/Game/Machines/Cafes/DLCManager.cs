namespace Kettlorum.Game.Machines;

/// <summary>
/// Brings the things of a cafe when the player enters it, and lets them go when he leaves: the floor, the machines, the small pictures. They
/// come out of a scene named after the cafe ("EmbebedLoaderUsa"), or out of a package that was fetched. Only one cafe is there at a time.
/// </summary>
public sealed partial class DLCManager : OnePerGame<DLCManager>
{
    public enum ResourceId
    {
        LevelMap,
        Game,
        All,
    }

    /// <summary>Where our host keeps packages, and the list of them.</summary>
    public const string HOSTING = "https://kettlorum.example/packages";
    public const string HASH = "packages.json";

    /// <summary>Whether a cafe has things of its own, and where they lie.</summary>
    /// <param name="stage_id">Which cafe.</param>
    /// <param name="bundle_name">Of its package. Empty for one that comes with the game.</param>
    /// <param name="default_hash">The version that belongs to this game.</param>
    public sealed class DLCStageDTO(StageId stage_id, string bundle_name = "", string default_hash = "")
        : DLCbaseDTO(bundle_name)
    {
        public StageId stage_id { get; } = stage_id;

        /// <summary>The cafe lies in the game itself: there is nothing to download.</summary>
        public bool set_as_embebed => bundle_name == "";

        /// <summary>Nothing has to be fetched any more.</summary>
        internal bool IsHere => set_as_embebed || status == Status.Downloaded;

        private protected override string AssetName => $"DLC{stage_id}Resources2";

        /// <summary>What was fetched once is played on, also with a newer game.</summary>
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

        /// <summary>What is in the open package. Null when it makes no sense.</summary>
        internal DLCStageResources2? Read(Package package)
        {
            try
            {
                return package.TryGetTable(AssetName, out var table)
                    ? CafeStock.Of(Content.Parse<CafeTable>(table, AssetName))
                    : null;
            }
            catch (InvalidDataException fault)
            {
                MyLogger.LogWarning(fault.Message);
                return null;
            }
        }

        private protected override void Register(string url) =>
            DownloadManager.instance.RegisterDownload(bundle_name, old_bundle_names, url, hash);

        private protected override void TellOfFailure(string error)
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

    /// <summary>What every cafe may have.</summary>
    public SpotSpawner spot_spawner_commons = new();

    /// <summary>What belongs to the cafe that the player is in; null while none is loaded.</summary>
    public DLCStageResources2? dlc_res;

    protected override void FirstCreated() => spot_spawner_commons.Init();

    /// <summary>Finds out what there is. Nobody waits for it.</summary>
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
        var tell = onInit;
        onInit = null;
        tell();
    }

    /// <summary>The package of a cafe that has to be downloaded. Null for all others.</summary>
    public DLCStageDTO? GetDLC(StageId stage_id) =>
        GetDLC2(stage_id) is { set_as_embebed: false } record ? record : null;

    /// <summary>What is known of the truck's package. Null without a truck.</summary>
    public DLCStageDTO? GetFoodtruckDLC() => modules.OfType<IDLcModuleFoodtruck>().FirstOrDefault()?.GetDlc();

    /// <summary>Null for a cafe that nobody can play: it has no kitchen, or its days cannot be read.</summary>
    public DLCStageDTO? GetDLC2(StageId stage_id) =>
        list_dlc_stage.FirstOrDefault(record =>
            record.stage_id == stage_id && LevelManager.instance.GetStage(stage_id)?.LastDay > 0
        );

    /// <summary>Exactly one of the two is called, once.</summary>
    public void Load(StageId stage_id, ResourceId resource_id, Action? onLoadSucceed, Action? onLoadFailed)
    {
        if (modules.Any(module => module.Load($"{stage_id}", resource_id, onLoadSucceed, onLoadFailed)))
            return;
        Tracking.Log($"Start DLC resource load: {stage_id}");
        this.onLoadSucceed = onLoadSucceed;
        this.onLoadFailed = onLoadFailed;
        Run(GetDLC(stage_id) is { } record ? LoadRemote(record) : LoadEmbedded(stage_id));
    }

    /// <summary>Like <see cref="Load"/>, for whoever only wants to know how it ended.</summary>
    public void LoadSeason(StageId stage_to_load, Action<bool> onLoadSeason) =>
        Load(stage_to_load, ResourceId.All, () => onLoadSeason(true), () => onLoadSeason(false));

    IEnumerator<object?> LoadRemote(DLCStageDTO record)
    {
        yield return Clean();
        if (DownloadManager.instance.Load(record.bundle_name, record.hash) is not { } package)
        {
            // It can be fetched again.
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
        Answer(onLoadSucceed);
    }

    IEnumerator<object?> LoadEmbedded(StageId stage_id)
    {
        yield return Clean();
        var scene = $"EmbebedLoader{stage_id}";
        if (GetDLC2(stage_id) is null || !Scenes.Knows(scene))
        {
            Fail(stage_id, "DLCNotFound");
            yield break;
        }
        var loading = Scenes.LoadBeside(scene);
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
        Answer(onLoadSucceed);
    }

    void Fail(StageId stage_id, string error)
    {
        Answer(onLoadFailed);
        Tracking.Log($"DLC load failed {stage_id} with error {error}");
        Tracking.LogError(new InvalidDataException("DLC load failed"));
    }

    void Answer(Action? callback)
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

    /// <summary>Lets everything go, and a frame pass. To be run by whoever waits for it.</summary>
    public IEnumerator<object?> Clean()
    {
        Unload();
        yield return null;
    }
}
