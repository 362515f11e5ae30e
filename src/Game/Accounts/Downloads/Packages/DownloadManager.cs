namespace Kettlorum.Game.Accounts;

/// <summary>
/// Downloads packages one after another. For each package, the workers are tried in order until one succeeds. Also
/// opens packages that have been downloaded.
/// </summary>
public abstract class DownloadQueue<T>(params IReadOnlyList<DownloadWorker> workers) : OnePerGame<T>
    where T : DownloadQueue<T>
{
    readonly Queue<DownloadDTO> download_queue = [];

    /// <summary>Raised when a package has been downloaded, verified and stored.</summary>
    public event Action<string, Package>? onDownloadSucceed;

    /// <summary>Raised when a package couldn't be downloaded, with its id and the error.</summary>
    public event Action<string, string>? onDownloadFailed;
    public event Action<string, float>? onDownloadProgress;

    /// <summary>The open package, whose pictures can be drawn. Null while none is open.</summary>
    public Package? loaded_bundle { get; private set; }

    public static bool IsDownloaded(string id, string hash) => ExternalServices.Current.Packages.Has(id, hash);

    public void RegisterDownload(string id, IReadOnlyList<string> old_ids, string url, string hash)
    {
        download_queue.Enqueue(new(id, old_ids, url, hash));
        if (download_queue.Count == 1)
            StartRoutine(ProcessQueue());
    }

    IEnumerator<object?> ProcessQueue()
    {
        while (download_queue.TryPeek(out var d))
        {
            foreach (var worker in workers)
            {
                var download = StartRoutine(worker.Download(d));
                while (download.IsRunning)
                {
                    onDownloadProgress.Raise(handler => handler(d.id, d.Progress));
                    yield return null;
                }
                if (d.Error == "" || !worker.CanFallback(d.Error))
                    break;
            }
            if (d.Package is { } package)
                onDownloadSucceed.Raise(handler => handler(d.id, package));
            else
                onDownloadFailed.Raise(handler => handler(d.id, d.Error));
            // The request is only removed now. If the queue were already empty, another request made by one of the
            // handlers would start a second loop.
            download_queue.Dequeue();
        }
    }

    /// <summary>
    /// Opens a downloaded package and closes the previous one. Returns null if the package hasn't been downloaded, or
    /// is damaged.
    /// </summary>
    public Package? Load(string id, string hash)
    {
        Unload();
        loaded_bundle = ExternalServices.Current.Packages.Read(id, hash);
        loaded_bundle?.Open();
        return loaded_bundle;
    }

    public void Unload()
    {
        loaded_bundle?.Close();
        loaded_bundle = null;
    }
}

/// <summary>Downloads the packages of cafes.</summary>
public sealed class DownloadManager()
    : DownloadQueue<DownloadManager>(new DownloadWorkerGAD(), new DownloadWorkerStorage());

/// <summary>Downloads the packages of offers, and the list of all packages on our server.</summary>
public sealed class HostDownloadManager() : DownloadQueue<HostDownloadManager>(new DownloadWorkerStorage())
{
    const float ListSeconds = 5;

    /// <summary>Downloads the list of packages, with the checksum of each by its name.</summary>
    public void GetHashes(string url, Action<bool, IReadOnlyDictionary<string, string>> onGetHashes) =>
        StartRoutine(ReadList(url, onGetHashes));

    static IEnumerator<object?> ReadList(string url, Action<bool, IReadOnlyDictionary<string, string>> onGetHashes)
    {
        var response = ExternalServices.Current.Network.Fetch(url);
        yield return ServiceTimeout.WaitFor(response, ListSeconds);
        var list = response.IsCompletedSuccessfully ? Read(response.Result) : null;
        if (list is null)
            Log.Warn($"Failed download hashes: {response.Reason()} url={url}");
        onGetHashes(list is not null, list ?? []);
    }

    static Dictionary<string, string>? Read(PackageDownload download)
    {
        using (download)
        using (var reader = new StreamReader(download.Contents))
            return JsonHelper.Read<Dictionary<string, string>>(reader.ReadToEnd());
    }
}
