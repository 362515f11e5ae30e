namespace Kettlorum.Game.Day;

/// <summary>The line in front of a desk, as a list of places. The first place is the one at the desk.</summary>
public sealed class CustomerPoint : Component
{
    /// <summary>A place in the line.</summary>
    /// <param name="cell">
    /// The cell of the floor. Can be omitted, because <see cref="UpdateDocks"/> sets it when the level starts.
    /// </param>
    public sealed class CustomerDock(Vector2 cell = default)
    {
        /// <summary>The position of the place relative to the desk, in cells.</summary>
        public int dock_ini_x;
        public int dock_ini_y;

        /// <summary>True if a guest who arrives here turns to the desk and orders.</summary>
        public bool is_attention_point;

        /// <summary>The place's number in the line, from 0.</summary>
        public int index;

        public Vector2 dock = cell;

        /// <summary>The guest who stands here or is on the way here. Null while the place is free.</summary>
        public Customer? vacant;
    }

    public CustomerDock[] docks = [];

    readonly Dictionary<Vector2, CustomerDock> dock_record = [];

    ObjectIso iso => Object.GetRequired<ObjectIso>();

    /// <summary>How many places are taken.</summary>
    public int Count { get; private set; }

    public bool IsFull => Count == docks.Length;

    protected override void Started() => UpdateDocks();

    public void UpdateDocks()
    {
        for (var i = 0; i < docks.Length; i++)
        {
            docks[i].index = i;
            docks[i].dock = new(docks[i].dock_ini_x + iso.p_x, docks[i].dock_ini_y + iso.p_y);
        }
    }

    /// <summary>
    /// Gives a guest the first free place. If the line is full, returns a place with an invalid cell.
    /// </summary>
    public CustomerDock DockMe(Customer c)
    {
        if (Array.Find(docks, static dock => dock.vacant is null) is not { } free)
            return new(WorldIso.GetInvalidVector());
        free.vacant = c;
        Count++;
        dock_record.Add(free.dock, free);
        return free;
    }

    /// <summary>
    /// Frees the place of a guest who leaves it, and reserves it for the next guest in the line. Until that guest sets
    /// out, both the old and the new place belong to them.
    /// </summary>
    /// <param name="c">The guest who leaves. Nothing happens if the place belongs to another guest.</param>
    /// <param name="cell">The cell that the guest leaves.</param>
    /// <param name="dock">The place that the next guest moves up to. Null if nobody moves up.</param>
    public bool UndockMe(Customer c, Vector2 cell, out CustomerDock? dock)
    {
        dock = null;
        if (!dock_record.TryGetValue(cell, out var left) || left.vacant != c)
            return false;
        left.vacant = null;
        dock_record.Remove(cell);
        if (left.index + 1 < docks.Length && docks[left.index + 1].vacant is { } next)
        {
            left.vacant = next;
            dock_record.Add(cell, left);
            dock = left;
        }
        else
            Count--;
        return true;
    }
}
