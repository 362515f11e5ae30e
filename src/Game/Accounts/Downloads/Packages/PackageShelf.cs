namespace Kettlorum.Game.Accounts;

/// <summary>Keeps packages that were fetched, by name and version, so that none is fetched twice.</summary>
public abstract class PackageShelf
{
    public abstract bool Has(string name, string hash);

    /// <summary>Null when it is not there, or not as it was.</summary>
    public Package? Read(string name, string hash) =>
        Has(name, hash) && Load(name, hash) is { } bytes && Package.HashOf(bytes) == hash
            ? Package.Read(name, bytes)
            : null;

    /// <summary>Throws when there is no room for it. Then nothing of it stays.</summary>
    public abstract void Put(string name, string hash, byte[] bytes);

    /// <summary>Throws away all versions but one.</summary>
    public abstract void Clear(string name, string keep = "");

    private protected abstract byte[]? Load(string name, string hash);
}

/// <summary>Keeps packages until the game ends.</summary>
public class MemoryShelf : PackageShelf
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

/// <summary>Keeps packages in a folder of the player's.</summary>
public sealed class FolderShelf(string folder) : PackageShelf
{
    string PathOf(string name, string hash) =>
        Package.IsName(name) && Package.IsName(hash)
            ? Path.Combine(folder, $"{name}.{hash}")
            : throw new ArgumentException($"'{name}' is no name for a package.");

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
        catch (IOException fault)
        {
            MyLogger.LogWarning(fault.Message);
            return null;
        }
    }
}
