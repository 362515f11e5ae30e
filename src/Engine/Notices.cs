using System.Collections.Concurrent;

namespace Kettlorum.Engine;

/// <summary>Something that the player should know about his machine: his progress cannot be kept, a file was damaged.</summary>
/// <param name="Text">What it means for him, as the id of a text: he reads it in his own language.</param>
/// <param name="Details">Which file, and what the system says of it, for whoever helps him.</param>
public sealed record Notice(string Text, string Details);

/// <summary>It may be noticed before there is a window, so it waits here until someone can show it.</summary>
public static class Notices
{
    static readonly ConcurrentQueue<Notice> waiting = [];

    public static void Tell(string text, string details)
    {
        Log.Warn($"{text}: {details}");
        // One fault may be noticed by several: the first knows best what it means.
        if (details == "" || waiting.All(other => other.Details != details))
            waiting.Enqueue(new(text, details));
    }

    public static bool IsEmpty => waiting.IsEmpty;

    /// <summary>The next one that nobody has shown yet, or null.</summary>
    public static Notice? Take() => waiting.TryDequeue(out var notice) ? notice : null;

    internal static void Reset() => waiting.Clear();
}
