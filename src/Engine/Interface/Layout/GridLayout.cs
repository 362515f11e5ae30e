namespace Kettlorum.Engine;

/// <summary>Children in cells of one size, row by row.</summary>
public sealed class GridLayout : Layout
{
    /// <summary>Every child gets this size.</summary>
    public Vector2 CellSize { get; set => Change(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>0: as many as the object is wide.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>From one cell to the next.</summary>
    Vector2 Pitch => CellSize + Spacing;

    protected override Vector2 Measure(ReadOnlySpan<Cell> cells)
    {
        if (cells.IsEmpty) return default;
        var perRow = PerRow(cells.Length, Object.Size.X - Padding.Total.X);
        var rows = (cells.Length + perRow - 1) / perRow;
        return new Vector2(perRow, rows) * Pitch - Spacing;
    }

    protected override void Arrange(ReadOnlySpan<Cell> cells, Vector2 room)
    {
        var perRow = PerRow(cells.Length, room.X);
        var start = (room - Measure(cells)) * (Align with { Y = 1 - Align.Y });
        for (var i = 0; i < cells.Length; i++) Put(cells[i].Child, start + new Vector2(i % perRow, i / perRow) * Pitch, CellSize);
    }

    /// <summary>A single row is as short as its children.</summary>
    int PerRow(int count, float width)
    {
        var most = Columns > 0 ? Columns : (int)((width + Spacing.X + .01f) / Pitch.X);
        return Math.Clamp(most, 1, Math.Max(1, count));
    }
}
