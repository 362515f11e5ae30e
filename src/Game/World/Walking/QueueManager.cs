namespace Kettlorum.Game.World;

/// <summary>
/// Shows the cook's errands as numbers on the floor: 1 where the cook goes next, 2 where the cook goes after that, and
/// so on.
/// </summary>
public sealed class QueueManager : OnePerScene<QueueManager>
{
    public Template fab_queue_counter = QueueCounter.Build;

    readonly QueueCounter[] counters = new QueueCounter[GameConfig.MAX_QUEUE];

    /// <summary>The counters that are visible, in the order of the cook's errands.</summary>
    readonly List<QueueCounter> queue = [];

    /// <summary>How many counters are in use. This is also the highest number that is shown.</summary>
    int n;

    /// <summary>The parent of all counters. Its origin is that of the map.</summary>
    public required SceneObject canvas;

    protected override void Started()
    {
        for (var i = 0; i < counters.Length; i++)
        {
            counters[i] = SceneObject.Build<QueueCounter>("queue", fab_queue_counter, canvas);
            counters[i].Object.Active = false;
        }
    }

    /// <param name="grid">The cells of the floor.</param>
    /// <param name="queueAction">All errands that the cook hasn't completed, in order.</param>
    public void UpdateQueue(MyPathNode[,] grid, ObjectMove.MoveDTO[] queueAction)
    {
        if (queueAction.Length > queue.Count)
        {
            CreateCounter(grid, queueAction[^1]);
            return;
        }
        ClearQueue();
        foreach (var move in queueAction)
            CreateCounter(grid, move);
    }

    /// <summary>Removes all numbers at the end of the day.</summary>
    public void CancelQueue() => ClearQueue();

    public void ClearQueue()
    {
        foreach (var counter in queue)
            counter.Object.Active = false;
        queue.Clear();
        n = 0;
    }

    /// <summary>Returns an unused counter. Null if all of them are in use.</summary>
    public QueueCounter? GetCounter() => n < counters.Length ? counters[n++] : null;

    public void CreateCounter(MyPathNode[,] grid, ObjectMove.MoveDTO move)
    {
        var position = move.queueAction.TryPeek(out var action)
            ? canvas.ToLocal(action.obj.Object.WorldPosition) + action.obj.GetCenter()
            : grid[(int)move.cell1.X, (int)move.cell1.Y].Position;
        if (GetCounter() is not { } counter)
            return;
        counter.Show(n, position, isFloor: action is null);
        queue.Add(counter);
    }
}
