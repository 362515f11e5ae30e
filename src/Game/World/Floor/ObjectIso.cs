namespace Kettlorum.Game.World;

/// <summary>Where something stands on the floor: a corner cell, and how many cells it covers from there on.</summary>
public sealed class ObjectIso : Component
{
    public int size_x = 1;
    public int size_y = 1;

    /// <summary>The first cell that it covers.</summary>
    public int p_x;
    public int p_y;

    /// <summary>Brings it forward among things that overlap.</summary>
    public int p_z;

    /// <summary>Nobody walks through it.</summary>
    public bool isStatic = true;

    /// <summary>The way from the middle of its cell to its place.</summary>
    public Vector2 offset;

    /// <summary>Takes its place by itself when it comes into a level that stands already.</summary>
    public bool auto_init = true;

    /// <summary>Can be found by its name, which must be the only one in the level.</summary>
    public bool register = true;

    /// <summary>Still to take its place.</summary>
    public bool flag_init = true;

    /// <summary>Where it was before it was last moved.</summary>
    public Vector2 init_pos;

    // The lines that things are sorted by are told from here, whatever the map's own place.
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

    /// <summary>Blocks the cells that it covers, as far as the floor goes.</summary>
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

    /// <summary>Where its sorting line begins.</summary>
    public Vector2 Pos() => World.grid[p_x, p_y].Position + sortingOrigin + offset;

    /// <summary>Where its sorting line ends: one cell beyond the far corner.</summary>
    public Vector2 OppositePos() => World.GetPosExternalNode(p_x + size_x, p_y + size_y) + sortingOrigin + offset;

    public void SetObjectSpotValues(int _p_x, int _p_y, int _p_z, Vector2 _offset)
    {
        p_x = _p_x;
        p_y = _p_y;
        p_z = _p_z;
        offset = _offset;
        ClampToFloor();
    }

    /// <summary>Moves the corner so that all of it stands on the floor.</summary>
    public void ClampToFloor()
    {
        p_x = p_x < 0 ? 0 : Math.Min(p_x, World.grid_x - size_x);
        p_y = p_y < 0 ? 0 : Math.Min(p_y, World.grid_y - size_y);
    }
}
