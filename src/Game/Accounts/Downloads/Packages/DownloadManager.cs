namespace Kettlorum.Game.Accounts;

/// <summary>Fetches packages one after the other, and opens one that is here. Of several ways the first is tried first.</summary>
public abstract class DownloadQueue<T>(params IReadOnlyList<DownloadWorker> workers) : OnePerGame<T>
    where T : DownloadQueue<T>
{
    readonly Queue<DownloadDTO> download_queue = [];

    /// <summary>Told when a package is here, whole and safe.</summary>
    public event Action<string, Package>? onDownloadSucceed;

    /// <summary>Told when a package could not be fetched: which, and why.</summary>
    public event Action<string, string>? onDownloadFailed;
    public event Action<string, float>? onDownloadProgress;

    /// <summary>The package whose drawings can be seen. Null while none is open.</summary>
    public Package? loaded_bundle { get; private set; }

    public static bool IsDownloaded(string id, string hash) => OutsideWorld.Now.Shelf.Has(id, hash);

    public void RegisterDownload(string id, IReadOnlyList<string> old_ids, string url, string hash)
    {
        download_queue.Enqueue(new(id, old_ids, url, hash));
        if (download_queue.Count == 1)
            Run(Serve());
    }

    IEnumerator<object?> Serve()
    {
        while (download_queue.TryPeek(out var d))
        {
            foreach (var worker in workers)
            {
                var work = Run(worker.Download(d));
                while (work.IsRunning)
                {
                    onDownloadProgress.TellEach(follower => follower(d.id, d.Progress));
                    yield return null;
                }
                if (d.Error == "" || !worker.CanFallback(d.Error))
                    break;
            }
            if (d.Package is { } package)
                onDownloadSucceed.TellEach(follower => follower(d.id, package));
            else
                onDownloadFailed.TellEach(follower => follower(d.id, d.Error));
            download_queue.Dequeue(); // Not before: a follower may have ordered the next one, and one round is enough.
        }
    }

    /// <summary>Opens a package that is here already. Null when it is not.</summary>
    public Package? Load(string id, string hash)
    {
        Unload();
        loaded_bundle = OutsideWorld.Now.Shelf.Read(id, hash);
        loaded_bundle?.Open();
        return loaded_bundle;
    }

    public void Unload()
    {
        loaded_bundle?.Close();
        loaded_bundle = null;
    }
}

/// <summary>Fetches the packages of cafes.</summary>
public sealed class DownloadManager()
    : DownloadQueue<DownloadManager>(new DownloadWorkerGAD(), new DownloadWorkerStorage());

/// <summary>Offers, and the list of what our host has.</summary>
public sealed class HostDownloadManager() : DownloadQueue<HostDownloadManager>(new DownloadWorkerStorage())
{
    const float ListSeconds = 5;

    /// <summary>The version of each package by its name.</summary>
    public void GetHashes(string url, Action<bool, IReadOnlyDictionary<string, string>> onGetHashes) =>
        Run(ReadList(url, onGetHashes));

    static IEnumerator<object?> ReadList(string url, Action<bool, IReadOnlyDictionary<string, string>> onGetHashes)
    {
        var answer = OutsideWorld.Now.Network.Fetch(url);
        yield return Patience.For(answer, ListSeconds);
        var list = answer.IsCompletedSuccessfully ? Read(answer.Result) : null;
        if (list is null)
            MyLogger.LogWarning($"Failed download hashes: {answer.Reason()} url={url}");
        onGetHashes(list is not null, list ?? []);
    }

    static Dictionary<string, string>? Read(Parcel parcel)
    {
        using (parcel)
        using (var reader = new StreamReader(parcel.Contents))
            return JsonHelper.Read<Dictionary<string, string>>(reader.ReadToEnd());
    }
}
