using System.Collections.Concurrent;

namespace Kettlorum.Engine;

/// <summary>
/// A problem that the player should know about, such as a damaged file, or progress that can't be saved.
/// </summary>
/// <param name="Text">The ID of the translated text that explains the problem to the player.</param>
/// <param name="Details">The file and the system's error message, for anyone who helps the player.</param>
public sealed record Notice(string Text, string Details);

/// <summary>
/// Keeps notices in a queue until they can be shown, because a problem may occur before the window opens.
/// </summary>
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
