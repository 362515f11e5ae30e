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
            ReportMessage,
            page => ReportMessage(page, $"{LogLevel.Error}: the program ended")
        );
        return faults;

        void ReportMessage(string page, string message)
        {
            Console.Error.WriteLine($"{page}: {message}");
            if (message.StartsWith($"{LogLevel.Error}", StringComparison.Ordinal))
                faults++;
        }
    }

    internal static void Paint(Options options)
    {
        var messages = new ConcurrentQueue<string>();
        Log.Written += (level, message) =>
        {
            if (level != LogLevel.Info)
                messages.Enqueue($"{level}: {message.ReplaceLineEndings(" ")}");
        };
        using var screen = new Offscreen(options.Width, options.Height);
        var book = new Book(screen, options.Folder, options.Language);
        WorkerProcesses.ProcessTasks(name =>
        {
            messages.Clear();
            book.Draw(Pages.All.Single(page => page.Name == name));
            return messages;
        });
    }
}
