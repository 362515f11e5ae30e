namespace Kettlorum.Game.Accounts;

/// <summary>Stores downloaded packages by name and version, so that none has to be downloaded twice.</summary>
public abstract class PackageStorage
{
    public abstract bool Has(string name, string hash);

    /// <summary>Returns null if the package is missing or damaged.</summary>
    public Package? Read(string name, string hash) =>
        Has(name, hash) && Load(name, hash) is { } bytes && Package.HashOf(bytes) == hash
            ? Package.Read(name, bytes)
            : null;

    /// <summary>Stores a package. Throws if there isn't enough space, and then leaves no partial file.</summary>
    public abstract void Put(string name, string hash, byte[] bytes);

    /// <summary>Deletes all versions of a package, except for <paramref name="keep"/>.</summary>
    public abstract void Clear(string name, string keep = "");

    private protected abstract byte[]? Load(string name, string hash);
}

/// <summary>Stores packages in memory until the game ends.</summary>
public class MemoryPackageStorage : PackageStorage
{
    readonly Dictionary<(string Name, string Hash), byte[]> packages = [];

    public override bool Has(string name, string hash) => packages.ContainsKey((name, hash));

    public override void Put(string name, string hash, byte[] bytes) => packages[(name, hash)] = bytes;

    private protected override byte[]? Load(string name, string hash) => packages.GetValueOrDefault((name, hash));

    public override void Clear(string name, string keep = "")
    {
        foreach (var old in packages.Keys.Where(package => package.Name == name && package.Hash != keep))
            packages.Remove(old);
    }
}

/// <summary>Stores packages as files in a folder.</summary>
public sealed class FolderPackageStorage(string folder) : PackageStorage
{
    string PathOf(string name, string hash) =>
        Package.IsName(name) && Package.IsName(hash)
            ? Path.Combine(folder, $"{name}.{hash}")
            : throw new ArgumentException(
                $"Can't store package '{name}', because its name or version contains characters that aren't allowed."
            );

    public override bool Has(string name, string hash) =>
        Package.IsName(name) && Package.IsName(hash) && File.Exists(PathOf(name, hash));

    public override void Put(string name, string hash, byte[] bytes)
    {
        var path = PathOf(name, hash);
        var part = PathOf(name, hash) + ".part";
        Directory.CreateDirectory(folder);
        try
        {
            using (var file = File.Create(part))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(part, path, overwrite: true);
        }
        catch
        {
            File.Delete(part);
            throw;
        }
    }

    public override void Clear(string name, string keep = "")
    {
        if (!Package.IsName(name) || !Directory.Exists(folder))
            return;
        foreach (var old in Directory.GetFiles(folder, $"{name}.*"))
            if (keep == "" || old != PathOf(name, keep))
                File.Delete(old);
    }

    private protected override byte[]? Load(string name, string hash)
    {
        try
        {
            return File.ReadAllBytes(PathOf(name, hash));
        }
        catch (IOException exception)
        {
            Log.Warn($"Can't read package {name}: {exception.Message}");
            return null;
        }
    }
}
