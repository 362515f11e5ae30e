namespace Kettlorum.Game.World;

/// <summary>
/// Moves a cook or a guest around the floor. It stores up to 20 errands, and carries them out one after the other. Each
/// errand is a path, which begins where the previous one ends. There may be an object to use at the end of the path.
/// When the object has been used, <see cref="OnCompleteAction"/> has to be called.
/// </summary>
public partial class ObjectMove : Component
{
    public delegate void OnNextMove(int x, int y);

    /// <summary>Raised at the start of each path, with the cell where it begins.</summary>
    public event OnNextMove? onNextMove;

    /// <summary>How many seconds it takes to walk from one cell to the next at normal speed.</summary>
    public float tile_speed = .1f;

    /// <summary>If false, the cell on which this character stands is blocked for others.</summary>
    public bool can_walk_over_me = true;

    /// <summary>All errands that haven't been completed. The first one is in progress.</summary>
    protected readonly Queue<MoveDTO> queueMove = new(GameConfig.MAX_QUEUE);

    Vector2 cell_position;

    static WorldIso World => WorldIso.instance;

    IObjectFace face => Object.GetRequired<IObjectFace>();
    ObjectPoke.IPokeCaster owner => Object.GetRequired<ObjectPoke.IPokeCaster>();

    /// <summary>
    /// The cell on which the cook or guest stands. While they're walking, that's already the next cell.
    /// </summary>
    public Vector2 CellPosition => cell_position;

    /// <summary>The cell on which the cook or guest will stand after their last errand.</summary>
    public Vector2 CellPositionPredicted => IsQueued ? queueMove.Last().cell1 : World.CellFromPosition(Object.Position);

    public bool IsQueued => queueMove.Count > 0;

    /// <summary>
    /// The object that is being used at the moment. Null while the cook or guest is walking or has nothing to do.
    /// </summary>
    public ObjectPoke? Using { get; private set; }

    /// <summary>
    /// The objects that will be used next, in this order. Doesn't contain the object that is being used now.
    /// </summary>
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

    /// <summary>
    /// Adds an errand: to walk to this point on the screen. Does nothing if the point isn't on the floor.
    /// </summary>
    public void ClickAPoint(Vector2 mp)
    {
        var point = World.map_tile.ToLocal(mp);
        var cell = World.CellFromPosition(point);
        if (!World.CheckBounds(cell.X, cell.Y))
            return;
        ClickACell(World.FixClick(cell, point.X, point.Y), default, null);
    }

    /// <summary>
    /// Adds an errand: to walk to a cell and, unless <paramref name="obj"/> is null, to use that object. Returns false
    /// if there are already too many errands, or if there's no path to the cell.
    /// </summary>
    public bool ClickACell(Vector2 cell, Vector2 direction, ObjectPoke? obj)
    {
        if (queueMove.Count >= GameConfig.MAX_QUEUE)
            return false;
        var start = CellPositionPredicted;
        if (new MySolver(World.grid).Search(start, cell) is not { } path)
        {
            MyLogger.LogWarning("NO PATH");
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

    /// <summary>
    /// Puts the cook or guest into a cell immediately, without walking. Unless <paramref name="obj"/> is null, they
    /// then use that object.
    /// </summary>
    public void BlinkACell(Vector2 cell, Vector2 direction, ObjectPoke? obj)
    {
        face.Stop(direction);
        cell_position = cell;
        Object.Position = World.grid[(int)cell.X, (int)cell.Y].Position;
        if (obj is not null)
            PokeObject(new(obj, direction));
    }

    /// <summary>Stops the cook or guest immediately, and cancels all errands.</summary>
    public void CancelMove()
    {
        moveTween?.Kill();
        queueMove.Clear();
        Using = null;
        UpdateQueue();
    }

    /// <summary>Cancels errands that have become pointless, except for the one in progress.</summary>
    /// <param name="isPointless">Returns true if there's no longer any reason to go to this object.</param>
    internal void RemoveErrands(Predicate<ObjectPoke> isPointless)
    {
        var errands = queueMove.ToArray();
        queueMove.Clear();
        foreach (var errand in errands)
        {
            if (IsQueued && errand.queueAction.TryPeek(out var action) && isPointless(action.obj))
                continue;
            var from = IsQueued ? queueMove.Last().cell1 : errand.cell0;
            if (from == errand.cell0)
                queueMove.Enqueue(errand);
            else if (new MySolver(World.grid).Search(from, errand.cell1) is { } path)
                queueMove.Enqueue(new(from, errand.cell1, path) { queueAction = errand.queueAction });
        }
        if (queueMove.Count < errands.Length)
            UpdateQueue();
    }

    /// <summary>To be called when the cook or guest has finished using an object. Starts the next errand.</summary>
    public void OnCompleteAction()
    {
        if (queueMove.TryPeek(out var move) && move.queueAction.TryDequeue(out _))
            OnCompleteQueue();
    }

    /// <summary>Called when errands have been added, completed or cancelled.</summary>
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

    /// <summary>
    /// Called at the end of a path, and again after an object has been used there. If an object still has to be used,
    /// uses it. Otherwise, starts the next errand.
    /// </summary>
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
