namespace Kettlorum.Game.World;

/// <summary>
/// Moves a cook or a guest around the floor. It remembers up to 20 paths and walks along one after the other. Each path
/// begins where the previous one ends. At the end of a path, the cook or guest can use an object, and then calls <see
/// cref="OnCompleteAction"/>.
/// </summary>
public partial class ObjectMove : Component
{
    public delegate void OnNextMove(int x, int y);

    /// <summary>Raised when the walker sets out on a path, with the cell where it starts.</summary>
    public event OnNextMove? onNextMove;

    /// <summary>Seconds from one cell to the next at speed 1.</summary>
    public float tile_speed = .1f;

    /// <summary>If false, others walk around the cell that this walker is on.</summary>
    public bool can_walk_over_me = true;

    /// <summary>
    /// All paths that are still to be walked. The walker is on the first of them, or busy at its end.
    /// </summary>
    protected readonly Queue<MoveDTO> queueMove = new(GameConfig.MAX_QUEUE);

    Vector2 cell_position;

    static WorldIso World => WorldIso.instance;

    IObjectFace face => Object.GetRequired<IObjectFace>();
    ObjectPoke.IPokeCaster owner => Object.GetRequired<ObjectPoke.IPokeCaster>();

    /// <summary>The cell that the walker is on, or is stepping onto.</summary>
    public Vector2 CellPosition => cell_position;

    /// <summary>The cell that the walker will be on after all its paths.</summary>
    public Vector2 CellPositionPredicted => IsQueued ? queueMove.Last().cell1 : World.CellFromPosition(Object.Position);

    public bool IsQueued => queueMove.Count > 0;

    /// <summary>The object that the walker is using, or null while it's walking.</summary>
    public ObjectPoke? Using { get; private set; }

    /// <summary>The objects that the walker will use next, in order. The one that's in use isn't included.</summary>
    public IEnumerable<ObjectPoke> NextObjects =>
        queueMove
            .SelectMany(static move => move.queueAction)
            .Select(static action => action.obj)
            .Skip(Using is null ? 0 : 1);

    protected override void Created()
    {
        var iso = Object.GetRequired<ObjectIso>();
        cell_position = new(iso.p_x, iso.p_y);
    }

    /// <summary>Walks to a position on the screen, if that's on the floor.</summary>
    public void ClickAPoint(Vector2 mp)
    {
        var point = World.map_tile.ToLocal(mp);
        var cell = World.CellFromPosition(point);
        if (!World.CheckBounds(cell.X, cell.Y))
            return;
        ClickACell(World.FixClick(cell, point.X, point.Y), default, null);
    }

    /// <summary>
    /// Walks to a cell, and uses an object there. Returns false if the walker has too many errands already, or if
    /// there's no path.
    /// </summary>
    public bool ClickACell(Vector2 cell, Vector2 direction, ObjectPoke? obj)
    {
        if (queueMove.Count >= GameConfig.MAX_QUEUE)
            return false;
        var start = CellPositionPredicted;
        if (new MySolver(World.grid).Search(start, cell) is not { } path)
        {
            MyLogger.LogWarning("There's no path to the cell, so the walker doesn't go there.");
            return false;
        }
        var move = new MoveDTO(start, cell, path);
        if (obj is not null)
            move.queueAction.Enqueue(new(obj, direction));
        queueMove.Enqueue(move);
        if (queueMove.Count == 1)
            NextMove();
        else
            UpdateQueue();
        return true;
    }

    /// <summary>Jumps to a cell without walking, and uses an object there.</summary>
    public void BlinkACell(Vector2 cell, Vector2 direction, ObjectPoke? obj)
    {
        face.Stop(direction);
        cell_position = cell;
        Object.Position = World.grid[(int)cell.X, (int)cell.Y].Position;
        if (obj is not null)
            PokeObject(new(obj, direction));
    }

    /// <summary>Stops the walker, and removes all its errands.</summary>
    public void CancelMove()
    {
        moveTween?.Kill();
        queueMove.Clear();
        Using = null;
        UpdateQueue();
    }

    /// <summary>Removes errands that have become pointless, except for the current one.</summary>
    /// <param name="isInVain">Returns true if the walker no longer needs to go to the object.</param>
    internal void RemoveErrands(Predicate<ObjectPoke> isInVain)
    {
        var ways = queueMove.ToArray();
        queueMove.Clear();
        foreach (var way in ways)
        {
            if (IsQueued && way.queueAction.TryPeek(out var action) && isInVain(action.obj))
                continue;
            var from = IsQueued ? queueMove.Last().cell1 : way.cell0;
            if (from == way.cell0)
                queueMove.Enqueue(way);
            else if (new MySolver(World.grid).Search(from, way.cell1) is { } path)
                queueMove.Enqueue(new(from, way.cell1, path) { queueAction = way.queueAction });
        }
        if (queueMove.Count < ways.Length)
            UpdateQueue();
    }

    /// <summary>
    /// Called when the walker has finished using an object. The walker then continues with the next errand.
    /// </summary>
    public void OnCompleteAction()
    {
        if (queueMove.TryPeek(out var move) && move.queueAction.TryDequeue(out _))
            OnCompleteQueue();
    }

    /// <summary>Called when the walker's errands have changed.</summary>
    protected virtual void UpdateQueue() { }

    void NextMove()
    {
        if (queueMove.TryPeek(out var move))
        {
            onNextMove?.Invoke((int)cell_position.X, (int)cell_position.Y);
            MoveToCell(move);
        }
        UpdateQueue();
    }

    /// <summary>Called at the end of a path, and again when the walker has finished using an object there.</summary>
    void OnCompleteQueue()
    {
        Using = null;
        if (queueMove.Peek().queueAction.TryPeek(out var action))
        {
            Using = action.obj;
            PokeObject(action);
            return;
        }
        queueMove.Dequeue();
        NextMove();
        if (!IsQueued)
            face.Stop();
    }

    void PokeObject(ActionDTO action)
    {
        if (owner.EvalPokeObject(action))
            face.Stop(action.direction);
        owner.PokeObject(action);
    }
}
