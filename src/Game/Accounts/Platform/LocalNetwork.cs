using System.IO.Compression;
using System.Text;

namespace Kettlorum.Game.Accounts;

/// <summary>The way to services on the same machine. It needs no cable.</summary>
public sealed class LocalNetwork : StandIn, INetwork
{
    /// <summary>Tests pull the plug.</summary>
    public bool IsReachable { get; set; } = true;

    /// <summary>What our host has, by name. All that players need comes with the game, so there is nothing.</summary>
    public Dictionary<string, byte[]> Packages { get; } = [];

    /// <summary>How they come.</summary>
    public Func<byte[], Stream> Way { get; set; } = static bytes => new MemoryStream(bytes);

    public Task<bool> Probe(string address) => Answer(static () => true);

    public Task<Parcel> Fetch(string address) =>
        Answer(() =>
        {
            if (!IsReachable)
                throw new IOException("There is no network.");
            var name = address[(address.LastIndexOf('/') + 1)..];
            var bytes =
                name == DLCManager.HASH
                    ? List()
                    : Packages.GetValueOrDefault(name)
                        ?? throw new FileNotFoundException($"There is no package '{name}'.");
            return new Parcel(Way(bytes), bytes.Length);
        });

    byte[] List() =>
        Encoding.UTF8.GetBytes(
            JsonHelper.Write(
                Packages.ToDictionary(static package => package.Key, static package => Package.HashOf(package.Value))
            )
        );

    /// <summary>A package as our host would have it.</summary>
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
