namespace Kettlorum.Game.Accounts;

/// <summary>
/// Downloads packages with the tables and pictures of offers that are newer than the game. Our server has a list of all
/// packages and their checksums. Until that list has been read, nothing is downloaded.
/// </summary>
public sealed class ExtraBundlesManager : OnePerGame<ExtraBundlesManager>
{
    const float RetrySeconds = 300;

    IReadOnlyDictionary<string, string>? hashes;

    readonly List<BundleDTO> list_bundles = [];

    /// <param name="asset_name">The table in the package that the offer reads.</param>
    public sealed class BundleDTO(string bundle_name, string asset_name) : DLCbaseDTO(bundle_name)
    {
        /// <summary>
        /// The offer's table while its package is open, otherwise null. The package's pictures can only be drawn during
        /// that time.
        /// </summary>
        public string? bundle_res { get; internal set; }

        private protected override string AssetName => asset_name;
        internal string Asset => asset_name;

        /// <summary>
        /// Chooses the version to use: the one on the server's list or, if the package isn't on the list, the one that
        /// was downloaded last.
        /// </summary>
        internal void Init(IReadOnlyDictionary<string, string> hashes)
        {
            if (is_ready)
                return;
            Init(hashes.GetValueOrDefault(bundle_name) ?? GetLocalHash(), DLCManager.HOSTING);
            var host = HostDownloadManager.instance;
            host.onDownloadProgress += OnDownloadDataProgress;
            host.onDownloadSucceed += OnDownloadDataSucced;
            host.onDownloadFailed += OnDownloadDataFailed;
        }

        private protected override void Register(string url)
        {
            HostDownloadManager.instance.RegisterDownload(bundle_name, old_bundle_names, url, hash);
            MyLogger.Log($"Start Bundle data download: {bundle_name}");
        }

        private protected override string TextOf(string error) =>
            error == "BundleUnavailable" ? "error_dwn_fail" : base.TextOf(error);

        private protected override void ReportSuccess() => MyLogger.Log($"Succeed Bundle data download: {bundle_name}");

        private protected override void ReportFailure(string error) =>
            Tracking.Log($"Remote offer download failed {bundle_name} with error {error}");
    }

    public bool has_remote_hashes => hashes is not null;

    public void Init() =>
        HostDownloadManager.instance.GetHashes($"{DLCManager.HOSTING}/{DLCManager.HASH}", OnGetHashes);

    void OnGetHashes(bool success, IReadOnlyDictionary<string, string> hashes)
    {
        if (!success)
        {
            AfterReal(RetrySeconds, Init);
            return;
        }
        this.hashes = hashes;
        foreach (var bundle in list_bundles)
            bundle.Init(hashes);
    }

    /// <summary>Registers a package. Returns null if there's already one of that name.</summary>
    public BundleDTO? CreateBundle(string bundle_name, string asset_name)
    {
        if (GetBundle(bundle_name) is not null)
            return null;
        var bundle = new BundleDTO(bundle_name, asset_name);
        list_bundles.Add(bundle);
        if (hashes is not null)
            bundle.Init(hashes);
        return bundle;
    }

    public BundleDTO? GetBundle(string bundle_name) => list_bundles.Find(bundle => bundle.bundle_name == bundle_name);

    /// <summary>
    /// Opens a downloaded package and closes the previous one. Calls exactly one of the two callbacks.
    /// </summary>
    public void Load(string bundle_name, Action? onLoadSucceed, Action? onLoadFailed)
    {
        Tracking.Log($"Start Bundle resource load: {bundle_name}");
        Unload();
        if (GetBundle(bundle_name) is not { } bundle)
            Fail("BundleNotFound");
        else if (HostDownloadManager.instance.Load(bundle_name, bundle.hash) is not { } package)
        {
            bundle.status = DLCbaseDTO.Status.NotDownloaded;
            Fail("BundleNotFound");
        }
        else if (!package.TryGetTable(bundle.Asset, out var table))
            Fail("ParseError");
        else
        {
            bundle.bundle_res = table;
            onLoadSucceed?.Invoke();
        }

        void Fail(string error)
        {
            Unload();
            Tracking.Log($"Remofe offer load failed {bundle_name} with error {error}");
            onLoadFailed?.Invoke();
        }
    }

    public void Unload()
    {
        foreach (var bundle in list_bundles)
            bundle.bundle_res = null;
        HostDownloadManager.instance.Unload();
    }
}
