namespace Kettlorum.Game.Accounts;

/// <summary>A package that somebody wants.</summary>
/// <param name="id">Its name.</param>
/// <param name="old_ids">What it was called before.</param>
/// <param name="url">Where it lies.</param>
/// <param name="hash">The version.</param>
public sealed record DownloadDTO(string id, IReadOnlyList<string> old_ids, string url, string hash)
{
    /// <summary>How much has come, from 0 to 1.</summary>
    public float Progress { get; internal set; }

    /// <summary>Empty while nothing went wrong.</summary>
    public string Error { get; internal set; } = "";

    /// <summary>Null until it is here.</summary>
    public Package? Package { get; internal set; }
}

/// <summary>One way by which packages come to this machine.</summary>
public abstract class DownloadWorker
{
    const float PatientSeconds = 10;
    const int PieceBytes = 1 << 16;
    const int MostBytes = 256 << 20;

    static PackageShelf Shelf => OutsideWorld.Now.Shelf;

    /// <summary>Null when nothing comes this way.</summary>
    private protected abstract IPackageSource? Source { get; }

    private protected abstract string AddressOf(DownloadDTO d);

    /// <summary>Whether another way may be tried after this error.</summary>
    public abstract bool CanFallback(string error);

    /// <summary>Leaves the package in the request, or what went wrong.</summary>
    public IEnumerator<object?> Download(DownloadDTO d)
    {
        d.Error = "";
        d.Progress = 0;
        if (Shelf.Has(d.id, d.hash))
        {
            if ((d.Package = Shelf.Read(d.id, d.hash)) is not null)
                yield break;
            // It was damaged where it lay.
            Shelf.Clear(d.id);
        }
        if (Source is not { } source)
        {
            d.Error = "InternalError";
            yield break;
        }
        // Without its checksum nobody could tell whether it is whole.
        if (!Package.IsName(d.id) || d.hash == "")
        {
            d.Error = "BundleUnavailable";
            yield break;
        }
        var answer = source.Fetch(AddressOf(d));
        yield return Patience.For(answer);
        if (!answer.IsCompletedSuccessfully)
        {
            d.Error = NameOf(answer);
            yield break;
        }
        var bytes = new MemoryStream();
        using (var parcel = answer.Result)
            yield return Read(parcel, bytes, d);
        if (d.Error == "")
            Keep(bytes.ToArray(), d);
    }

    /// <summary>Piece by piece, one a frame. While the way to the outside is gone it rests, and then goes on where it was.</summary>
    static IEnumerator<object?> Read(Parcel parcel, MemoryStream bytes, DownloadDTO d)
    {
        var piece = new byte[PieceBytes];
        var quiet = 0f;
        var away = 0f;
        while (away < Patience.UsualSeconds)
        {
            if (!OutsideWorld.Now.Network.IsReachable)
            {
                away += Time.RealDelta;
                yield return null;
                continue;
            }
            var read = parcel.Contents.ReadAsync(piece).AsTask();
            while (!read.IsCompleted && quiet < PatientSeconds)
            {
                if (OutsideWorld.Now.Network.IsReachable)
                    quiet += Time.RealDelta;
                yield return null;
            }
            if (!read.IsCompletedSuccessfully || bytes.Length > MostBytes)
            {
                d.Error = read.IsCompleted ? NameOf(read) : "Timeout";
                yield break;
            }
            if (read.Result == 0)
                yield break;
            bytes.Write(piece, 0, read.Result);
            quiet = 0;
            away = 0;
            d.Progress = Math.Clamp((float)bytes.Length / parcel.Bytes, 0, 1);
            yield return null;
        }
        d.Error = "NetworkError";
    }

    static void Keep(byte[] bytes, DownloadDTO d)
    {
        var package = Package.HashOf(bytes) == d.hash ? Package.Read(d.id, bytes) : null;
        if (package is null)
        {
            d.Error = "AssetBundleLoadingError";
            return;
        }
        try
        {
            Shelf.Put(d.id, d.hash, bytes);
            Shelf.Clear(d.id, keep: d.hash);
            foreach (var old in d.old_ids)
                Shelf.Clear(old);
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

    static string NameOf(Task answer) =>
        answer.Exception?.InnerException switch
        {
            FileNotFoundException => "BundleUnavailable",
            UnauthorizedAccessException => "AccessDenied",
            _ => "NetworkError",
        };
}

/// <summary>A store may bring packages along with the game.</summary>
public sealed class DownloadWorkerGAD : DownloadWorker
{
    private protected override IPackageSource? Source => OutsideWorld.Now.StorePackages;

    private protected override string AddressOf(DownloadDTO d) => d.id;

    /// <summary>Who has no network need not look elsewhere.</summary>
    public override bool CanFallback(string error) => error != "NetworkError";
}

/// <summary>Fetches packages from our own host.</summary>
public sealed class DownloadWorkerStorage : DownloadWorker
{
    private protected override IPackageSource Source => OutsideWorld.Now.Network;

    private protected override string AddressOf(DownloadDTO d) => d.url;

    public override bool CanFallback(string error) => false;
}
