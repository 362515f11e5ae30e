using System.Diagnostics;
using System.Formats.Tar;

namespace Kettlorum.Tools;

/// <summary>
/// Draws pages of an earlier revision: builds its source in a temporary folder, and runs the picture book there.
/// </summary>
static class Revision
{
    /// <returns>False if there is no such revision, or if it draws nothing.</returns>
    internal static bool TryDraw(string revision, Options options, string folder)
    {
        var source = Directory.CreateTempSubdirectory("kettlorum-");
        try
        {
            if (!TryUnpack(revision, source.FullName))
                return false;
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
            Directory.CreateDirectory(folder);
            // An older picture book draws nothing if it lacks one of these pages. In that case, it draws all pages that
            // it has.
            return TryDraw(source.FullName, folder, options, options.Names)
                || (options.Names.Count > 0 && TryDraw(source.FullName, folder, options, []));
        }
        finally
        {
            source.Delete(recursive: true);
        }
    }

    static bool TryUnpack(string revision, string folder)
    {
        var startInfo = new ProcessStartInfo("git", ["archive", "--format=tar", revision])
        {
            RedirectStandardOutput = true,
            WorkingDirectory = Path.Combine(Engine.Content.Folder, ".."),
        };
        using var git = Process.Start(startInfo)!;
        using var archive = new MemoryStream();
        git.StandardOutput.BaseStream.CopyTo(archive);
        git.WaitForExit();
        if (git.ExitCode != 0)
            return false;
        archive.Position = 0;
        TarFile.ExtractToDirectory(archive, folder, overwriteFiles: false);
        return true;
    }

    static bool TryDraw(string source, string folder, Options options, IEnumerable<string> pages)
    {
        string[] arguments =
        [
            "run",
            "--project",
            Path.Combine(source, "tools", "PictureBook"),
            "--",
            folder,
            .. pages,
            "--size",
            $"{options.Width}x{options.Height}",
            "--language",
            options.Language,
        ];
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return Directory.EnumerateFiles(folder).Any();
    }
}
