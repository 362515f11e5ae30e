namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// Puts things before each other that no single number can sort, such as a long counter and a cook at its end. Each is a line on the
/// screen, from the first to the far corner of the cells that it covers; of two lines that meet, the upper one lies behind.
/// </summary>
public class IsoObjectSorting : Component
{
    /// <summary>Moves the line down, and so the object to the front.</summary>
    public float depth_nudge;

    /// <summary>Makes the line longer at both ends.</summary>
    public float thickness;

    public Vector2 offset;

    /// <summary>Whether it never moves: then it is sorted once.</summary>
    public bool isStatic = true;

    /// <summary>Sorted among the things that belong to another, in place of all that stands on the floor.</summary>
    public IsoObjectSorting? parent;

    Vector2 init_pos;
    Vector2 last_pos;
    IsoObjectGroupSorting? joined;

    /// <summary>The things that belong to it.</summary>
    internal readonly IsoObjectGroupSorting iso_sorting_group = new();

    /// <summary>Those that must be drawn before it.</summary>
    internal readonly List<IsoObjectSorting> isos_behind = [];

    /// <summary>Has its depth in the present round.</summary>
    internal bool visited;

    int virtual_sorting_order;

    ObjectIso? element;

    /// <summary>Kept, for a thing that is gone is sorted once more before it leaves.</summary>
    ObjectIso Element => element ??= Object.Need<ObjectIso>();

    internal Vector2 vpos_ini { get; private set; }
    internal Vector2 vpos_opp { get; private set; }
    internal float vpos_mid_height => IsoSortingUtils.LineCenterHeight(vpos_ini, vpos_opp);

    /// <summary>Whether its line is another than in the last round.</summary>
    public bool is_dirty { get; internal set; }

    protected override void Started()
    {
        init_pos = Object.Position;
        if (parent is not null)
            parent.SubChild(this);
        else
            IsoWorldSorting.instance.SubChild(this);
        joined = parent?.iso_sorting_group ?? IsoWorldSorting.instance.global_iso_sorting_group;
        OnRefresh(true);
    }

    protected override void LateStep()
    {
        if (!isStatic && Vector2.DistanceSquared(Object.Position, last_pos) >= 1e-10f)
            OnRefresh(true);
        if (iso_sorting_group.children.Count > 1)
            iso_sorting_group.Refresh();
    }

    protected override void Destroyed() => Leave();

    /// <summary>Draws its line anew: where it stands now, or with false where it stood the last time.</summary>
    public void OnRefresh(bool self)
    {
        if (self)
        {
            last_pos = Object.Position;
            is_dirty = true;
        }
        var move = last_pos - init_pos + offset;
        vpos_ini = Element.Pos() + move - new Vector2(thickness, depth_nudge);
        vpos_opp = Element.OppositePos() + move + new Vector2(thickness, -depth_nudge);
    }

    /// <summary>Takes something in that belongs to it.</summary>
    public void SubChild(IsoObjectSorting child) => iso_sorting_group.SubChild(child);

    /// <summary>Leaves its place to another way of sorting.</summary>
    public void DestroySortingObject()
    {
        Leave();
        Remove();
    }

    public virtual void SetLayer(string layer) => Get<SortGroup>()?.Layer = layer;

    public virtual void SetDepth(int order)
    {
        Get<SortGroup>()?.SortOrder = order;
        virtual_sorting_order = order;
    }

    public virtual int GetDepth() => virtual_sorting_order;

    void Leave()
    {
        if (joined is null)
            return;
        if (parent is null)
            IsoWorldSorting.Current?.UnsubChild(this);
        else
            joined.UnsubChild(this);
        joined = null;
    }
}
