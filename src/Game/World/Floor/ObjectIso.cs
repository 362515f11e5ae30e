namespace Kettlorum.Game.World;

/// <summary>An object's place on the floor: a corner cell, and how many cells the object covers from there.</summary>
public sealed class ObjectIso : Component
{
    public int size_x = 1;
    public int size_y = 1;

    /// <summary>The column of the corner cell.</summary>
    public int p_x;

    /// <summary>The row of the corner cell.</summary>
    public int p_y;

    /// <summary>Added to the object's draw order. A higher number brings it further to the front.</summary>
    public int p_z;

    /// <summary>True if the object blocks the cells that it covers.</summary>
    public bool isStatic = true;

    /// <summary>The object's position, relative to the middle of its corner cell.</summary>
    public Vector2 offset;

    /// <summary>If true, an object that's added after the map was built calls <see cref="Init"/> by itself.</summary>
    public bool auto_init = true;

    /// <summary>If true, the object can be found by its name, which must be unique in the level.</summary>
    public bool register = true;

    /// <summary>True until <see cref="Init"/> has moved the object to its cell.</summary>
    public bool flag_init = true;

    /// <summary>The object's position before <see cref="Init"/> moved it to its cell.</summary>
    public Vector2 init_pos;

    // The origin for the lines by which objects are sorted. It's fixed, so the sorting doesn't depend on the map's
    // position.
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

    /// <summary>Blocks the cells that the object covers, except for those outside the floor.</summary>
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

    /// <summary>Where the object's sorting line begins.</summary>
    public Vector2 Pos() => World.grid[p_x, p_y].Position + sortingOrigin + offset;

    /// <summary>Where the object's sorting line ends, which is one cell beyond the far corner.</summary>
    public Vector2 OppositePos() => World.GetPosExternalNode(p_x + size_x, p_y + size_y) + sortingOrigin + offset;

    public void SetObjectSpotValues(int _p_x, int _p_y, int _p_z, Vector2 _offset)
    {
        p_x = _p_x;
        p_y = _p_y;
        p_z = _p_z;
        offset = _offset;
        ClampToFloor();
    }

    /// <summary>Moves the corner cell so that the whole object is on the floor.</summary>
    public void ClampToFloor()
    {
        p_x = p_x < 0 ? 0 : Math.Min(p_x, World.grid_x - size_x);
        p_y = p_y < 0 ? 0 : Math.Min(p_y, World.grid_y - size_y);
    }
}
