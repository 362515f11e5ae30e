namespace Kettlorum.Game.World;

/// <summary>The cells that an object covers: its first cell, and its size in cells.</summary>
public sealed class ObjectIso : Component
{
    public int size_x = 1;
    public int size_y = 1;

    /// <summary>The column of the object's first cell.</summary>
    public int p_x;

    /// <summary>The row of the object's first cell.</summary>
    public int p_y;

    /// <summary>
    /// A value that is added to the object's draw order. A higher value brings the object further to the front.
    /// </summary>
    public int p_z;

    /// <summary>True if nobody can walk over the cells that the object covers.</summary>
    public bool isStatic = true;

    /// <summary>The position of the object, relative to the middle of its first cell.</summary>
    public Vector2 offset;

    /// <summary>
    /// If true, an object that's added after the map was built moves to its cell by itself. If false, other code has to
    /// call <see cref="Init"/> later.
    /// </summary>
    public bool auto_init = true;

    /// <summary>If true, the object can be found by its name, which must be unique in the level.</summary>
    public bool register = true;

    /// <summary>True as long as <see cref="Init"/> hasn't been called.</summary>
    public bool flag_init = true;

    /// <summary>The object's position before <see cref="Init"/> moved it to its cell.</summary>
    public Vector2 init_pos;

    // Added to both ends of the line that represents an object when it's sorted by depth (see IsoObjectSorting). It's a
    // constant, so that the position of the map doesn't influence the order.
    static readonly Vector2 sortingOrigin = new(-1050, -60);

    static WorldIso World => WorldIso.instance;

    protected override void Created()
    {
        if (auto_init && WorldIso.Current is { IsReady: true })
            Init();
    }

    public void Init()
    {
        if (!flag_init)
            return;
        init_pos = Object.Position;
        RefreshWalls();
        RefreshIso();
        flag_init = false;
        if (register)
            World.AddObject(Object.Name, Object);
    }

    /// <summary>Blocks all cells that the object covers. Ignores those outside the grid.</summary>
    public void RefreshWalls()
    {
        if (!isStatic)
            return;
        for (var x = p_x; x < p_x + size_x; x++)
        for (var y = p_y; y < p_y + size_y; y++)
            if (World.CheckBounds(x, y))
                World.WallCell(x, y);
    }

    public void RefreshIso() => Object.Position = World.grid[p_x, p_y].Position + offset;

    /// <summary>
    /// The start of the line that represents the object when it's sorted by depth, see <see cref="IsoObjectSorting"/>.
    /// </summary>
    public Vector2 Pos() => World.grid[p_x, p_y].Position + sortingOrigin + offset;

    /// <summary>
    /// The end of the line that starts at <see cref="Pos"/>. It's one cell beyond the object's far corner.
    /// </summary>
    public Vector2 OppositePos() => World.GetPosExternalNode(p_x + size_x, p_y + size_y) + sortingOrigin + offset;

    public void SetObjectSpotValues(int _p_x, int _p_y, int _p_z, Vector2 _offset)
    {
        p_x = _p_x;
        p_y = _p_y;
        p_z = _p_z;
        offset = _offset;
        ClampToFloor();
    }

    /// <summary>If the object would stick out of the grid, moves its first cell so that it doesn't.</summary>
    public void ClampToFloor()
    {
        p_x = p_x < 0 ? 0 : Math.Min(p_x, World.grid_x - size_x);
        p_y = p_y < 0 ? 0 : Math.Min(p_y, World.grid_y - size_y);
    }
}
