namespace Kettlorum.Game.Accounts;

/// <summary>A request for a package.</summary>
/// <param name="id">The package's name.</param>
/// <param name="old_ids">Its earlier names.</param>
/// <param name="url">Its address on our server.</param>
/// <param name="hash">The checksum of the requested version.</param>
public sealed record DownloadDTO(string id, IReadOnlyList<string> old_ids, string url, string hash)
{
    /// <summary>The fraction that has been downloaded, from 0 to 1.</summary>
    public float Progress { get; internal set; }

    /// <summary>Why the download failed. Empty if it didn't.</summary>
    public string Error { get; internal set; } = "";

    /// <summary>The package, or null until it has been downloaded.</summary>
    public Package? Package { get; internal set; }
}

/// <summary>One way to download packages.</summary>
public abstract class DownloadWorker
{
    const float StallTimeoutSeconds = 10;
    const int BlockBytes = 1 << 16;
    const int MaxPackageBytes = 256 << 20;

    static PackageStorage Packages => ExternalServices.Current.Packages;

    /// <summary>Where the packages come from, or null if nothing can be downloaded this way.</summary>
    private protected abstract IPackageSource? Source { get; }

    private protected abstract string AddressOf(DownloadDTO d);

    /// <summary>Returns true if the next worker should try to download the package after this error.</summary>
    public abstract bool CanFallback(string error);

    /// <summary>Downloads a package, and stores either the package or the error in the request.</summary>
    public IEnumerator<object?> Download(DownloadDTO d)
    {
        d.Error = "";
        d.Progress = 0;
        if (Packages.Has(d.id, d.hash))
        {
            if ((d.Package = Packages.Read(d.id, d.hash)) is not null)
                yield break;
            // The stored file is damaged.
            Packages.Clear(d.id);
        }
        if (Source is not { } source)
        {
            d.Error = "InternalError";
            yield break;
        }
        // Without a checksum, the package couldn't be verified.
        if (!Package.IsName(d.id) || d.hash == "")
        {
            d.Error = "BundleUnavailable";
            yield break;
        }
        var response = source.Fetch(AddressOf(d));
        yield return ServiceTimeout.WaitFor(response);
        if (!response.IsCompletedSuccessfully)
        {
            d.Error = ErrorOf(response);
            yield break;
        }
        var bytes = new MemoryStream();
        using (var download = response.Result)
            yield return Read(download, bytes, d);
        if (d.Error == "")
            StorePackage(bytes.ToArray(), d);
    }

    /// <summary>
    /// Reads one block per frame. Pauses while there's no connection, then continues where it stopped.
    /// </summary>
    static IEnumerator<object?> Read(PackageDownload download, MemoryStream bytes, DownloadDTO d)
    {
        var block = new byte[BlockBytes];
        var stalledSeconds = 0f;
        var offlineSeconds = 0f;
        while (offlineSeconds < ServiceTimeout.UsualSeconds)
        {
            if (!ExternalServices.Current.Network.IsReachable)
            {
                offlineSeconds += Time.RealDelta;
                yield return null;
                continue;
            }
            var read = download.Contents.ReadAsync(block).AsTask();
            while (!read.IsCompleted && stalledSeconds < StallTimeoutSeconds)
            {
                if (ExternalServices.Current.Network.IsReachable)
                    stalledSeconds += Time.RealDelta;
                yield return null;
            }
            if (!read.IsCompletedSuccessfully || bytes.Length > MaxPackageBytes)
            {
                d.Error = read.IsCompleted ? ErrorOf(read) : "Timeout";
                yield break;
            }
            if (read.Result == 0)
                yield break;
            bytes.Write(block, 0, read.Result);
            stalledSeconds = 0;
            offlineSeconds = 0;
            d.Progress = Math.Clamp((float)bytes.Length / download.Bytes, 0, 1);
            yield return null;
        }
        d.Error = "NetworkError";
    }

    static void StorePackage(byte[] bytes, DownloadDTO d)
    {
        var package = Package.HashOf(bytes) == d.hash ? Package.Read(d.id, bytes) : null;
        if (package is null)
        {
            d.Error = "AssetBundleLoadingError";
            return;
        }
        try
        {
            Packages.Put(d.id, d.hash, bytes);
            Packages.Clear(d.id, keep: d.hash);
            foreach (var oldId in d.old_ids)
                Packages.Clear(oldId);
            d.Package = package;
        }
        catch (UnauthorizedAccessException)
        {
            d.Error = "AccessDenied";
        }
        catch (IOException)
        {
            d.Error = "InsufficientStorage";
        }
    }

    static string ErrorOf(Task task) =>
        task.Exception?.InnerException switch
        {
            FileNotFoundException => "BundleUnavailable",
            UnauthorizedAccessException => "AccessDenied",
            _ => "NetworkError",
        };
}

/// <summary>Takes packages from the store, which may deliver some with the game.</summary>
public sealed class DownloadWorkerGAD : DownloadWorker
{
    private protected override IPackageSource? Source => ExternalServices.Current.StorePackages;

    private protected override string AddressOf(DownloadDTO d) => d.id;

    /// <summary>Without a connection, the next worker couldn't download anything either.</summary>
    public override bool CanFallback(string error) => error != "NetworkError";
}

/// <summary>Downloads packages from our own server.</summary>
public sealed class DownloadWorkerStorage : DownloadWorker
{
    private protected override IPackageSource Source => ExternalServices.Current.Network;

    private protected override string AddressOf(DownloadDTO d) => d.url;

    public override bool CanFallback(string error) => false;
}
