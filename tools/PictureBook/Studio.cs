using System.Collections.Concurrent;
using Kettlorum.Engine;

namespace Kettlorum.Tools;

/// <summary>Draws pages in several processes at once. Each of them takes the next page as soon as it can.</summary>
static class Studio
{
    internal const string PainterCommand = "--painter";

    /// <returns>How many errors the game has logged.</returns>
    internal static int Draw(IReadOnlyList<Page> pages, string[] arguments)
    {
        var faults = 0;
        new WorkerProcesses([PainterCommand, .. arguments]).Share(
            pages.Select(static page => page.Name),
            Environment.ProcessorCount,
            Hear,
            page => Hear(page, $"{LogLevel.Error}: the program ended")
        );
        return faults;

        void Hear(string page, string told)
        {
            Console.Error.WriteLine($"{page}: {told}");
            if (told.StartsWith($"{LogLevel.Error}", StringComparison.Ordinal))
                faults++;
        }
    }

    internal static void Paint(Options options)
    {
        var told = new ConcurrentQueue<string>();
        Log.Written += (level, message) =>
        {
            if (level != LogLevel.Info)
                told.Enqueue($"{level}: {message.ReplaceLineEndings(" ")}");
        };
        using var screen = new Offscreen(options.Width, options.Height);
        var book = new Book(screen, options.Folder, options.Language);
        WorkerProcesses.ProcessTasks(name =>
        {
            told.Clear();
            book.Draw(Pages.All.Single(page => page.Name == name));
            return told;
        });
    }
}
