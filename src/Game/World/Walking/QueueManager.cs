namespace Kettlorum.Game.World;

/// <summary>
/// Numbers the things that the player's cook is going to visit: 1 for the next one, 2 for the one after, and so on.
/// </summary>
public sealed class QueueManager : OnePerScene<QueueManager>
{
    public Template fab_queue_counter = QueueCounter.Build;

    readonly QueueCounter[] counters = new QueueCounter[GameConfig.MAX_QUEUE];

    /// <summary>The visible numbers, in the order of the cook's errands.</summary>
    readonly List<QueueCounter> queue = [];

    /// <summary>How many of the counters are in use. This is also the latest number.</summary>
    int n;

    /// <summary>The parent of the counters. It uses the map's coordinates.</summary>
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
    /// <param name="queueAction">All errands that the cook still has, the oldest first.</param>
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

    /// <summary>Removes all numbers because the day is over.</summary>
    public void CancelQueue() => ClearQueue();

    public void ClearQueue()
    {
        foreach (var counter in queue)
            counter.Object.Active = false;
        queue.Clear();
        n = 0;
    }

    /// <summary>Returns a free counter, or null if all are in use.</summary>
    public QueueCounter? GetCounter() => n < counters.Length ? counters[n++] : null;

    public void CreateCounter(MyPathNode[,] grid, ObjectMove.MoveDTO move)
    {
        var place = move.queueAction.TryPeek(out var action)
            ? canvas.ToLocal(action.obj.Object.WorldPosition) + action.obj.GetCenter()
            : grid[(int)move.cell1.X, (int)move.cell1.Y].Position;
        if (GetCounter() is not { } counter)
            return;
        counter.Show(n, place, isFloor: action is null);
        queue.Add(counter);
    }
}
