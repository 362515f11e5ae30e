using System.Collections.Concurrent;

namespace Kettlorum.Game.Core;

/// <summary>
/// The way in for answers that arrive on other threads: what they queue here runs in the next frame, in order, on the thread that the
/// whole game runs on.
/// </summary>
public sealed class MainThreadDispatcher : OnePerGame<MainThreadDispatcher>
{
    static readonly ConcurrentQueue<Action> executionQueue = new();

    /// <summary>Called once at the start, on the main thread: from then on anybody may queue.</summary>
    public static MainThreadDispatcher EnsureExists() => OneOrNew(static () => new MainThreadDispatcher());

    public static void Enqueue(Action action)
    {
        EnsureExists();
        executionQueue.Enqueue(action);
    }

    /// <summary>Also runs what is queued meanwhile. After a fault the rest waits for the next frame.</summary>
    protected override void Step()
    {
        while (executionQueue.TryDequeue(out var action))
            action();
    }

    /// <summary>The next game must not do what was left undone in this one.</summary>
    protected override void Gone() => executionQueue.Clear();
}
