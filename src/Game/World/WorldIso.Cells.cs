namespace Kettlorum.Game.World;

/// <summary>
/// This part converts between cells and positions. On the screen, the X axis runs to the lower right and the Y axis to
/// the upper right. Cell (0, 0) is at the map's origin.
/// </summary>
public sealed partial class WorldIso
{
    public int grid_x = 5;
    public int grid_y = 5;

    /// <summary>The width of a cell, in units.</summary>
    public float grid_w = GameConfig.TILE_SIZE.X;

    /// <summary>The height of a cell, in units.</summary>
    public float grid_h = GameConfig.TILE_SIZE.Y;

    /// <summary>The cells, by column and row.</summary>
    public MyPathNode[,] grid = new MyPathNode[0, 0];

    public void CreateGrid()
    {
        grid = new MyPathNode[grid_x, grid_y];
        for (var x = 0; x < grid_x; x++)
        for (var y = 0; y < grid_y; y++)
            grid[x, y] = new(x, y, GetPosExternalNode(x, y));
    }

    /// <summary>Blocks the cells that are currently covered by objects, and unblocks all others.</summary>
    public void RefreshGrid()
    {
        CreateGrid();
        foreach (var iso in map_tile.All<ObjectIso>(evenInactive: false))
            iso.RefreshWalls();
    }

    public void WallCell(int i, int j) => grid[i, j].IsWall = true;

    public void UnwallCell(int i, int j) => grid[i, j].IsWall = false;

    /// <summary>Returns the middle of a cell, in the map's coordinates. The cell may be outside the grid.</summary>
    public Vector2 GetPosExternalNode(int pos_x, int pos_y) =>
        new(grid_w / 2 * (pos_x + pos_y), grid_h / 2 * (pos_y - pos_x));

    /// <summary>Returns the cell at a position on the map. The cell may be outside the grid.</summary>
    public Vector2 CellFromPosition(Vector2 p)
    {
        var y = MathF.Round(p.X / grid_w + p.Y / grid_h);
        return new(MathF.Round(2 * p.X / grid_w - y), y);
    }

    /// <summary>
    /// Corrects the cell that the player has tapped. Near the edge of a cell, the tap may have been meant for the
    /// neighbour, so this returns the cell whose middle is nearest to the tapped position.
    /// </summary>
    public Vector2 FixClick(Vector2 click, float ii, float jj)
    {
        var best = click;
        var shortest = float.PositiveInfinity;
        foreach (var offset in around)
        {
            var x = (int)(click.X + offset.X);
            var y = (int)(click.Y + offset.Y);
            if (!CheckBounds(x, y))
                continue;
            var distance = Vector2.Distance(grid[x, y].Position, new(ii, jj));
            if (distance < shortest)
            {
                best = new(x, y);
                shortest = distance;
            }
        }
        return best;
    }

    // The cell itself and its neighbours. The order matters: if the middles of two cells are equally near, the first
    // one is chosen.
    static readonly Vector2[] around =
    [
        new(0, 0),
        new(0, 1),
        new(1, 1),
        new(1, 0),
        new(1, -1),
        new(0, -1),
        new(-1, -1),
        new(-1, 0),
        new(-1, 1),
    ];

    public bool CheckBounds(float i, float j) => i >= 0 && i < grid_x && j >= 0 && j < grid_y;

    public Vector2 ClampPos(float i, float j) => new(Math.Clamp(i, 0, grid_x - 1), Math.Clamp(j, 0, grid_y - 1));

    /// <summary>Returns a value that stands for "no cell".</summary>
    public static Vector2 GetInvalidVector() => new(-1, -1);

    /// <summary>
    /// Returns false for the value that stands for "no cell". Also returns false for all cells in the first column or
    /// row. This does no harm, because no guest is ever sent there.
    /// </summary>
    public static bool CheckValidVector(Vector2 v) => v is { X: > 0, Y: > 0 };
}
