using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Kettlorum.Game.Accounts;

/// <summary>
/// Tables and pictures that are newer than the game, in one file. Nothing in it is ever executed. While the package is
/// open, its pictures can be drawn by name: "packages/NAME/oven" is the file "art/oven.svg" of package NAME.
/// </summary>
public sealed class Package
{
    const int MaxBytes = 256 << 20;
    const int MaxFiles = 10_000;

    readonly Dictionary<string, byte[]> files = [];

    Package(string name) => Name = name;

    public string Name { get; }

    /// <summary>Returns the checksum, which identifies the version of a package and reveals damage.</summary>
    public static string HashOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..32];

    /// <summary>
    /// Returns true if a text is allowed as the name of a package. Names are used as file names, and may come from
    /// remote configuration.
    /// </summary>
    public static bool IsName(string name) =>
        name.Length is > 0 and < 100
        && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');

    /// <summary>
    /// Reads a package. Returns null if it's damaged, too large, or contains anything but tables and pictures.
    /// </summary>
    public static Package? Read(string name, byte[] bytes)
    {
        try
        {
            var package = new Package(name);
            using var archive = new ZipArchive(new MemoryStream(bytes));
            if (archive.Entries.Count > MaxFiles)
                throw new InvalidDataException("it contains too many files.");
            var bytesLeft = MaxBytes;
            foreach (var entry in archive.Entries)
            {
                if (!IsSafe(entry.FullName))
                    throw new InvalidDataException(
                        $"'{entry.FullName}' is neither a table nor a picture, or has an unsafe path."
                    );
                var file = Unpack(entry, bytesLeft);
                bytesLeft -= file.Length;
                package.files.Add(entry.FullName, file);
            }
            return package;
        }
        catch (Exception exception)
            when (exception is InvalidDataException or ArgumentException or IOException or NotSupportedException)
        {
            Log.Warn($"Can't use package {name}: {exception.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns true if a path inside a package is that of a table or a picture, and doesn't lead out of the package.
    /// </summary>
    static bool IsSafe(string path) =>
        path.Split('/')
            .All(static part =>
                part.Length > 0
                && part[0] != '.'
                && part.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.')
            ) && (path.EndsWith(".json", StringComparison.Ordinal) || path.EndsWith(".svg", StringComparison.Ordinal));

    /// <summary>
    /// Decompresses a file. It counts the bytes itself instead of trusting the size stated in the archive, which may be
    /// wrong.
    /// </summary>
    static byte[] Unpack(ZipArchiveEntry entry, int bytesLeft)
    {
        using var packed = entry.Open();
        var unpacked = new MemoryStream();
        var buffer = new byte[1 << 16];
        int read;
        while ((read = packed.Read(buffer)) > 0)
        {
            if (unpacked.Length + read > bytesLeft)
                throw new InvalidDataException("it's too large when decompressed.");
            unpacked.Write(buffer, 0, read);
        }
        return unpacked.ToArray();
    }

    /// <summary>Finds a table by its file name without the extension. Returns false if there's none.</summary>
    public bool TryGetTable(string name, [NotNullWhen(true)] out string? text)
    {
        text = files.TryGetValue($"{name}.json", out var file) ? Encoding.UTF8.GetString(file) : null;
        return text is not null;
    }

    internal void Open()
    {
        foreach (var (path, file) in files)
            if (path.StartsWith("art/", StringComparison.Ordinal))
                Content.InMemoryFiles[$"art/packages/{Name}/{path[4..]}"] = file;
    }

    internal void Close()
    {
        foreach (
            var path in Content.InMemoryFiles.Keys.Where(path =>
                path.StartsWith($"art/packages/{Name}/", StringComparison.Ordinal)
            )
        )
            Content.InMemoryFiles.TryRemove(path, out _);
    }
}
