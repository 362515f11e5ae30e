using System.Collections.Concurrent;

namespace Kettlorum.Engine;

/// <summary>
/// What the player should know about his machine, in plain words: his progress cannot be kept, a file was damaged. It may be noticed
/// before there is a window, so it waits here until someone can show it.
/// </summary>
public static class Notices
{
    static readonly ConcurrentQueue<string> waiting = [];

    public static void Tell(string sentence)
    {
        Log.Warn(sentence);
        waiting.Enqueue(sentence);
    }

    /// <summary>The next one that nobody has shown yet, or null.</summary>
    public static string? Take() => waiting.TryDequeue(out var sentence) ? sentence : null;

    internal static void Reset() => waiting.Clear();
}
