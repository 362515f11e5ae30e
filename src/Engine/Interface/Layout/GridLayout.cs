namespace Kettlorum.Engine;

/// <summary>
/// Places children in cells of the same size: row by row or, if <see cref="Rows"/> is set, column by column.
/// </summary>
public sealed class GridLayout : Layout
{
    /// <summary>The size that every child gets.</summary>
    public Vector2 CellSize
    {
        get;
        set => Change(ref field, value);
    } = new(100);

    public Vector2 Spacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The number of columns, or 0 for as many as fit into the object's width.</summary>
    public int Columns
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// The number of rows, for lists that scroll sideways. If it isn't 0, the grid is filled column by column.
    /// </summary>
    public int Rows
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Where the last row is placed if it isn't full: 0 at the start of the line, .5 in the middle.</summary>
    public float LastAlign
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The distance from the start of one cell to the start of the next.</summary>
    Vector2 Pitch => CellSize + Spacing;

    protected override Vector2 Measure(ReadOnlySpan<Cell> cells)
    {
        if (cells.IsEmpty)
            return default;
        var perLine = PerLine(cells.Length, Object.Size.X - Padding.Total.X);
        var lines = (cells.Length + perLine - 1) / perLine;
        return Turned(perLine, lines) * Pitch - Spacing;
    }

    protected override void Arrange(ReadOnlySpan<Cell> cells, Vector2 room)
    {
        var perLine = PerLine(cells.Length, room.X);
        var start = (room - Measure(cells)) * (Align with { Y = 1 - Align.Y });
        var last = (cells.Length - 1) / perLine;
        var missing = perLine * (last + 1) - cells.Length;
        for (var i = 0; i < cells.Length; i++)
        {
            var line = i / perLine;
            var inLine = (float)(i % perLine);
            if (line == last)
                inLine += missing * LastAlign;
            Put(cells[i].Child, start + Turned(inLine, line) * Pitch, CellSize);
        }
    }

    /// <summary>
    /// The number of cells in a row or, if the grid is filled column by column, in a column. If all children fit into a
    /// single row or column, this is the number of children.
    /// </summary>
    int PerLine(int count, float width)
    {
        var limit =
            Rows > 0 ? Rows
            : Columns > 0 ? Columns
            : (int)((width + Spacing.X + .01f) / Pitch.X);
        return Math.Clamp(limit, 1, Math.Max(1, count));
    }

    Vector2 Turned(float inLine, float line) => Rows > 0 ? new(line, inLine) : new(inLine, line);
}
