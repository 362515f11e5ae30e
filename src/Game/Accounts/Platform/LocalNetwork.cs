using System.IO.Compression;
using System.Text;

namespace Kettlorum.Game.Accounts;

/// <summary>A stand-in for the internet connection. It never sends anything.</summary>
public sealed class LocalNetwork : LocalService, INetwork
{
    /// <summary>Tests set this to false to simulate a lost connection.</summary>
    public bool IsReachable { get; set; } = true;

    /// <summary>
    /// The packages on our server, by name. There are none for players, because everything they need comes with the
    /// game.
    /// </summary>
    public Dictionary<string, byte[]> Packages { get; } = [];

    /// <summary>
    /// Creates the stream that a package is downloaded from. Tests replace it to simulate slow or broken downloads.
    /// </summary>
    public Func<byte[], Stream> OpenStream { get; set; } = static bytes => new MemoryStream(bytes);

    public Task<bool> Probe(string address) => Answer(static () => true);

    public Task<PackageDownload> Fetch(string address) =>
        Answer(() =>
        {
            if (!IsReachable)
                throw new IOException("Can't download anything without a network connection.");
            var name = address[(address.LastIndexOf('/') + 1)..];
            var bytes =
                name == DLCManager.HASH
                    ? List()
                    : Packages.GetValueOrDefault(name)
                        ?? throw new FileNotFoundException($"The server has no package '{name}'.");
            return new PackageDownload(OpenStream(bytes), bytes.Length);
        });

    byte[] List() =>
        Encoding.UTF8.GetBytes(
            JsonHelper.Write(
                Packages.ToDictionary(static package => package.Key, static package => Package.HashOf(package.Value))
            )
        );

    /// <summary>Creates a package in the format that our server would deliver.</summary>
    public static byte[] Pack(params ReadOnlySpan<(string Name, string Text)> files)
    {
        var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, text) in files)
                using (var writer = new StreamWriter(archive.CreateEntry(name, CompressionLevel.NoCompression).Open()))
                    writer.Write(text);
        return bytes.ToArray();
    }
}
