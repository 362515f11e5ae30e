namespace Kettlorum.Engine;

/// <summary>Children in cells of one size: row by row, or column by column when the number of rows is set.</summary>
public sealed class GridLayout : Layout
{
    /// <summary>Every child gets this size.</summary>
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

    /// <summary>0: as many as the object is wide.</summary>
    public int Columns
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Fills column by column, for lists that run to the side.</summary>
    public int Rows
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Where the last row stands when it is not full: 0 at its beginning, .5 in the middle.</summary>
    public float LastAlign
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The way from one cell to the next.</summary>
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

    /// <summary>How many stand in one row, or in one column when they fill those. A single line is as short as its children.</summary>
    int PerLine(int count, float width)
    {
        var most =
            Rows > 0 ? Rows
            : Columns > 0 ? Columns
            : (int)((width + Spacing.X + .01f) / Pitch.X);
        return Math.Clamp(most, 1, Math.Max(1, count));
    }

    Vector2 Turned(float inLine, float line) => Rows > 0 ? new(line, inLine) : new(inLine, line);
}
