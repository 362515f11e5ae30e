using System.Collections.Concurrent;

namespace Kettlorum.Engine;

/// <summary>
/// A problem on the player's machine that they should know about: progress can't be saved, or a file is damaged.
/// </summary>
/// <param name="Text">The id of a text that explains the problem in the player's language.</param>
/// <param name="Details">The file and the system's error message, for anyone who helps the player.</param>
public sealed record Notice(string Text, string Details);

/// <summary>Keeps notices until they can be shown, because a problem may occur before there's a window.</summary>
public static class Notices
{
    static readonly ConcurrentQueue<Notice> waiting = [];

    public static void Report(string text, string details)
    {
        Log.Warn($"{text}: {details}");
        // Several places may report the same error. The first report describes it best, so the others are dropped.
        if (details == "" || waiting.All(other => other.Details != details))
            waiting.Enqueue(new(text, details));
    }

    public static bool IsEmpty => waiting.IsEmpty;

    /// <summary>Takes the oldest notice out of the queue. Returns null if there's none.</summary>
    public static Notice? TakeNext() => waiting.TryDequeue(out var notice) ? notice : null;

    internal static void Reset() => waiting.Clear();
}
