using System.Collections.Concurrent;

namespace Kettlorum.Game.Core;

/// <summary>
/// Runs actions from other threads on the main thread, in the next frame and in order. Everything else in the game runs
/// on the main thread too.
/// </summary>
public sealed class MainThreadDispatcher : OnePerGame<MainThreadDispatcher>
{
    static readonly ConcurrentQueue<Action> executionQueue = new();

    /// <summary>
    /// Creates the dispatcher if there's none yet. Call this on the main thread when the game starts. From then on, any
    /// thread can use <see cref="Enqueue"/>.
    /// </summary>
    public static MainThreadDispatcher EnsureExists() => OneOrNew(static () => new MainThreadDispatcher());

    public static void Enqueue(Action action)
    {
        EnsureExists();
        executionQueue.Enqueue(action);
    }

    /// <summary>
    /// Also runs the actions that are added in the meantime. If one of them throws an exception, the rest are run in
    /// the next frame.
    /// </summary>
    protected override void Step()
    {
        while (executionQueue.TryDequeue(out var action))
            action();
    }

    /// <summary>
    /// There may be another game in this process, which must not run what is left over from this one.
    /// </summary>
    protected override void InstanceDestroyed() => executionQueue.Clear();
}
