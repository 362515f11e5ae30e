namespace Kettlorum.Tests;

/// <summary>The game's own content, with something in it that is otherwise.</summary>
sealed class ChangedContent : IDisposable
{
    readonly string whole = Content.Folder, changed = Directory.CreateTempSubdirectory("kettlorum-").FullName;

    /// <param name="name">A file; or a folder, which is lost.</param>
    /// <param name="change">What is in it from now on; null when it is lost, too.</param>
    internal void Change(string name, Func<byte[], byte[]?> change)
    {
        Link("", name.Split('/'), change);
        Content.Folder = changed;
    }

    void Link(string folder, ReadOnlySpan<string> name, Func<byte[], byte[]?> change)
    {
        foreach (var entry in new DirectoryInfo(Path.Combine(whole, folder)).EnumerateFileSystemInfos())
        {
            var copy = Path.Combine(changed, folder, entry.Name);
            if (entry.Name != name[0]) File.CreateSymbolicLink(copy, entry.FullName);
            else if (name.Length > 1)
            {
                Directory.CreateDirectory(copy);
                Link(Path.Combine(folder, entry.Name), name[1..], change);
            }
            else if (entry is FileInfo file && change(File.ReadAllBytes(file.FullName)) is { } bytes) File.WriteAllBytes(copy, bytes);
        }
    }

    public void Dispose()
    {
        Content.Folder = whole;
        Directory.Delete(changed, recursive: true);
    }
}
