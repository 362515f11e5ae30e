namespace Kettlorum.Engine;

/// <summary>Places children side by side, from left to right.</summary>
public sealed class RowLayout() : LineLayout(isRow: true);

/// <summary>Places children one below the other, from top to bottom.</summary>
public sealed class ColumnLayout() : LineLayout(isRow: false);

public abstract class LineLayout : Layout
{
    readonly bool isRow;

    private protected LineLayout(bool isRow) => this.isRow = isRow;

    public float Spacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>True if children fill the width of the object. In a row, each child gets an equal part of it.</summary>
    public bool StretchesWidth
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// True if children fill the height of the object. In a column, each child gets an equal part of it.
    /// </summary>
    public bool StretchesHeight
    {
        get;
        set => Change(ref field, value);
    }

    // Rows and columns share the same code, which calls the direction of the line "along" and the other direction
    // "across".
    float Along(Vector2 size) => isRow ? size.X : size.Y;

    float Across(Vector2 size) => isRow ? size.Y : size.X;

    Vector2 Join(float along, float across) => isRow ? new(along, across) : new(across, along);

    protected override Vector2 Measure(ReadOnlySpan<Cell> cells)
    {
        var length = Spacing * Math.Max(0, cells.Length - 1);
        var breadth = 0f;
        foreach (var cell in cells)
        {
            length += Along(cell.Size);
            breadth = Math.Max(breadth, Across(cell.Size));
        }
        return Join(length, breadth);
    }

    protected override void Arrange(ReadOnlySpan<Cell> cells, Vector2 room)
    {
        var (sharesLength, fillsBreadth) = isRow
            ? (StretchesWidth, StretchesHeight)
            : (StretchesHeight, StretchesWidth);
        var share = (Along(room) - Spacing * (cells.Length - 1)) / cells.Length;
        var fromLeftAndTop = Align with { Y = 1 - Align.Y };
        var spare = Along(room) - Along(Measure(cells));
        var spring = Springs(cells) is > 0 and var count ? Math.Max(0, spare / count) : 0;
        var at = sharesLength || spring > 0 ? 0 : spare * Along(fromLeftAndTop);
        foreach (var cell in cells)
        {
            var length =
                sharesLength ? share
                : IsSpring(cell) ? spring
                : Along(cell.Size);
            var breadth = fillsBreadth ? Across(room) : Across(cell.Size);
            Put(cell.Child, Join(at, (Across(room) - breadth) * Across(fromLeftAndTop)), Join(length, breadth));
            at += length + Spacing;
        }
    }

    static int Springs(ReadOnlySpan<Cell> cells)
    {
        var count = 0;
        foreach (var cell in cells)
            if (IsSpring(cell))
                count++;
        return count;
    }

    static bool IsSpring(Cell cell) => cell.Child.Get<Spring>() is not null;
}
