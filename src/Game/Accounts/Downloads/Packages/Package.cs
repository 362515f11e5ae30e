using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Kettlorum.Game.Accounts;

/// <summary>
/// Tables and drawings that come after the game, in one file. Nothing in it is ever run. While it is open, its drawings are found in a folder of
/// their own: "packages/NAME/oven" is its "art/oven.svg".
/// </summary>
public sealed class Package
{
    const int MostBytes = 256 << 20;
    const int MostFiles = 10_000;

    readonly Dictionary<string, byte[]> files = [];

    Package(string name) => Name = name;

    public string Name { get; }

    /// <summary>Tells one version from another, and a whole package from a damaged one.</summary>
    public static string HashOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..32];

    /// <summary>Whether a text may be a package's name: it becomes the name of files, and may come from afar.</summary>
    public static bool IsName(string name) =>
        name.Length is > 0 and < 100
        && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');

    /// <summary>Null when anything in it has no business there.</summary>
    public static Package? Read(string name, byte[] bytes)
    {
        try
        {
            var package = new Package(name);
            using var archive = new ZipArchive(new MemoryStream(bytes));
            if (archive.Entries.Count > MostFiles)
                throw new InvalidDataException("It has too many files.");
            var room = MostBytes;
            foreach (var entry in archive.Entries)
            {
                if (!IsSafe(entry.FullName))
                    throw new InvalidDataException($"'{entry.FullName}' does not belong into a package.");
                var file = Unpack(entry, room);
                room -= file.Length;
                package.files.Add(entry.FullName, file);
            }
            return package;
        }
        catch (Exception fault)
            when (fault is InvalidDataException or ArgumentException or IOException or NotSupportedException)
        {
            MyLogger.LogWarning($"Package {name}: {fault.Message}");
            return null;
        }
    }

    /// <summary>Whether a path inside a package is one that is read, and stays below the package itself.</summary>
    static bool IsSafe(string path) =>
        path.Split('/')
            .All(static part =>
                part.Length > 0
                && part[0] != '.'
                && part.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.')
            ) && (path.EndsWith(".json", StringComparison.Ordinal) || path.EndsWith(".svg", StringComparison.Ordinal));

    /// <summary>What an archive says of its sizes need not be true.</summary>
    static byte[] Unpack(ZipArchiveEntry entry, int room)
    {
        using var packed = entry.Open();
        var unpacked = new MemoryStream();
        var piece = new byte[1 << 16];
        for (int read; (read = packed.Read(piece)) > 0; )
        {
            if (unpacked.Length + read > room)
                throw new InvalidDataException("It is too large.");
            unpacked.Write(piece, 0, read);
        }
        return unpacked.ToArray();
    }

    /// <summary>A table, by its name without the ending.</summary>
    public bool TryGetTable(string name, [NotNullWhen(true)] out string? text)
    {
        text = files.TryGetValue($"{name}.json", out var file) ? Encoding.UTF8.GetString(file) : null;
        return text is not null;
    }

    internal void Open()
    {
        foreach (var (path, file) in files)
            if (path.StartsWith("art/", StringComparison.Ordinal))
                Content.Lent[$"art/packages/{Name}/{path[4..]}"] = file;
    }

    internal void Close()
    {
        foreach (
            var path in Content.Lent.Keys.Where(path =>
                path.StartsWith($"art/packages/{Name}/", StringComparison.Ordinal)
            )
        )
            Content.Lent.TryRemove(path, out _);
    }
}
