namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// Sorts an object by depth if its position alone isn't enough for that. For example, a cook at one end of a long
/// counter may stand in front of it or behind it. So each object is represented by a line on the screen, which runs
/// from its first cell to its far corner. If the lines of two objects overlap horizontally, the object with the upper
/// line is drawn first.
/// </summary>
public class IsoObjectSorting : Component
{
    /// <summary>
    /// By how many units the object's line is moved down, which brings the object further to the front.
    /// </summary>
    public float depth_nudge;

    /// <summary>By how many units the object's line is extended horizontally, at each end.</summary>
    public float thickness;

    public Vector2 offset;

    /// <summary>True if the object never moves. Its line then has to be calculated only once.</summary>
    public bool isStatic = true;

    /// <summary>
    /// If this isn't null, the object is only sorted relative to other objects with the same parent. Otherwise, it's
    /// sorted relative to everything on the floor.
    /// </summary>
    public IsoObjectSorting? parent;

    Vector2 init_pos;
    Vector2 last_pos;
    IsoObjectGroupSorting? containingGroup;

    /// <summary>The objects whose <see cref="parent"/> is this object.</summary>
    internal readonly IsoObjectGroupSorting iso_sorting_group = new();

    /// <summary>The objects behind this one. They have to be drawn first.</summary>
    internal readonly List<IsoObjectSorting> isos_behind = [];

    /// <summary>True if this object's depth has already been set in the current round of sorting.</summary>
    internal bool visited;

    int virtual_sorting_order;

    ObjectIso? element;

    /// <summary>
    /// Stored in a field, because a destroyed object is still sorted until the end of the frame. By then, GetRequired
    /// no longer finds its components.
    /// </summary>
    ObjectIso Element => element ??= Object.GetRequired<ObjectIso>();

    internal Vector2 vpos_ini { get; private set; }
    internal Vector2 vpos_opp { get; private set; }
    internal float vpos_mid_height => IsoSortingUtils.LineCenterHeight(vpos_ini, vpos_opp);

    /// <summary>True if the object's line has changed since its group was last sorted.</summary>
    public bool is_dirty { get; internal set; }

    protected override void Started()
    {
        init_pos = Object.Position;
        if (parent is not null)
            parent.SubChild(this);
        else
            IsoWorldSorting.instance.SubChild(this);
        containingGroup = parent?.iso_sorting_group ?? IsoWorldSorting.instance.global_iso_sorting_group;
        OnRefresh(true);
    }

    protected override void LateStep()
    {
        if (!isStatic && Vector2.DistanceSquared(Object.Position, last_pos) >= 1e-10f)
            OnRefresh(true);
        if (iso_sorting_group.children.Count > 1)
            iso_sorting_group.Refresh();
    }

    protected override void Destroyed() => LeaveGroup();

    /// <summary>Updates the line that represents the object.</summary>
    /// <param name="self">
    /// If true, uses the object's current position. If false, uses its position at the last update.
    /// </param>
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

    /// <summary>
    /// Adds an object whose <see cref="parent"/> is this one. Such objects are only sorted relative to each other.
    /// </summary>
    public void SubChild(IsoObjectSorting child) => iso_sorting_group.SubChild(child);

    /// <summary>Removes this component, so that the object can be sorted in a different way.</summary>
    public void DestroySortingObject()
    {
        LeaveGroup();
        Remove();
    }

    public virtual void SetLayer(string layer) => Get<SortGroup>()?.Layer = layer;

    public virtual void SetDepth(int order)
    {
        Get<SortGroup>()?.SortOrder = order;
        virtual_sorting_order = order;
    }

    public virtual int GetDepth() => virtual_sorting_order;

    void LeaveGroup()
    {
        if (containingGroup is null)
            return;
        if (parent is null)
            IsoWorldSorting.Current?.UnsubChild(this);
        else
            containingGroup.UnsubChild(this);
        containingGroup = null;
    }
}
