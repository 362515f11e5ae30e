namespace Kettlorum.Game.World;

/// <summary>
/// Walks somebody about the floor. Up to 20 ways are kept in mind and walked one after the other, each planned from the end of the one
/// before; at the end of each, the walker's owner does what it came for, and says when that is done.
/// </summary>
public partial class ObjectMove : Component
{
    public delegate void OnNextMove(int x, int y);

    /// <summary>A way begins, from this cell.</summary>
    public event OnNextMove? onNextMove;

    /// <summary>Seconds from one cell to the next at speed 1.</summary>
    public float tile_speed = .1f;

    /// <summary>False: others walk around the cell that it stands on.</summary>
    public bool can_walk_over_me = true;

    /// <summary>All that it still has to do. It is on the first of these ways, or busy at its end.</summary>
    protected readonly Queue<MoveDTO> queueMove = new(GameConfig.MAX_QUEUE);

    Vector2 cell_position;

    static WorldIso World => WorldIso.instance;

    IObjectFace face => Object.Need<IObjectFace>();
    ObjectPoke.IPokeCaster owner => Object.Need<ObjectPoke.IPokeCaster>();

    /// <summary>The cell that it stands on or is stepping onto.</summary>
    public Vector2 CellPosition => cell_position;

    /// <summary>The cell that it will stand on when it has walked all its ways.</summary>
    public Vector2 CellPositionPredicted => IsQueued ? queueMove.Last().cell1 : World.CellFromPosition(Object.Position);

    public bool IsQueued => queueMove.Count > 0;

    /// <summary>What it uses at this moment. Null on the way.</summary>
    public ObjectPoke? Using { get; private set; }

    /// <summary>What it is sent to use after that, the next first.</summary>
    public IEnumerable<ObjectPoke> Ahead =>
        queueMove
            .SelectMany(static move => move.queueAction)
            .Select(static action => action.obj)
            .Skip(Using is null ? 0 : 1);

    protected override void Created()
    {
        var iso = Object.Need<ObjectIso>();
        cell_position = new(iso.p_x, iso.p_y);
    }

    /// <summary>Walks to a point of the screen, if that is on the floor.</summary>
    public void ClickAPoint(Vector2 mp)
    {
        var point = World.map_tile.ToLocal(mp);
        var cell = World.CellFromPosition(point);
        if (!World.CheckBounds(cell.X, cell.Y))
            return;
        ClickACell(World.FixClick(cell, point.X, point.Y), default, null);
    }

    /// <summary>Walks to a cell, and uses an object there. False when it has too much to do already, or there is no way.</summary>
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

    /// <summary>Stands on a cell at once, and uses an object there.</summary>
    public void BlinkACell(Vector2 cell, Vector2 direction, ObjectPoke? obj)
    {
        face.Stop(direction);
        cell_position = cell;
        Object.Position = World.grid[(int)cell.X, (int)cell.Y].Position;
        if (obj is not null)
            PokeObject(new(obj, direction));
    }

    /// <summary>Stays where it is, and forgets where it wanted to go.</summary>
    public void CancelMove()
    {
        moveTween?.Kill();
        queueMove.Clear();
        Using = null;
        UpdateQueue();
    }

    /// <summary>Some errands have lost their sense. That which it is busy with stays.</summary>
    internal void Forget(Predicate<ObjectPoke> isInVain)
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

    /// <summary>What the walker came for is done: on to the next.</summary>
    public void OnCompleteAction()
    {
        if (queueMove.TryPeek(out var move) && move.queueAction.TryDequeue(out _))
            OnCompleteQueue();
    }

    /// <summary>The ways that it has in mind have changed.</summary>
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

    /// <summary>A way is walked, or something is done at its end.</summary>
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
