namespace Kettlorum.Game.Day;

/// <summary>The line before a desk: a place for each guest, the front one first.</summary>
public sealed class CustomerPoint : Component
{
    /// <summary>A place in the line.</summary>
    /// <param name="cell">Known from the level's start on.</param>
    public sealed class CustomerDock(Vector2 cell = default)
    {
        /// <summary>Seen from the cell of the desk.</summary>
        public int dock_ini_x;
        public int dock_ini_y;

        /// <summary>Whoever comes here turns to the desk and orders.</summary>
        public bool is_attention_point;

        /// <summary>The place's number in the line.</summary>
        public int index;

        public Vector2 dock = cell;

        /// <summary>Who stands here, or is on his way. Null while it is free.</summary>
        public Customer? vacant;
    }

    public CustomerDock[] docks = [];

    readonly Dictionary<Vector2, CustomerDock> dock_record = [];

    ObjectIso iso => Object.Need<ObjectIso>();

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

    /// <summary>Gives a guest the first free place, or one that is nowhere.</summary>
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
    /// A guest leaves his place, and the one behind him gets it. He still has his old place too, until he sets out himself.
    /// </summary>
    /// <param name="c">Whoever leaves. Anybody else is not at that place.</param>
    /// <param name="cell">Where he stood.</param>
    /// <param name="dock">The place that somebody moves up to; null when nobody does.</param>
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
