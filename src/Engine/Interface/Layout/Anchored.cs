namespace Kettlorum.Engine;

/// <summary>
/// Anchors an object to the edges of its parent's rectangle or, if the parent has no size, of the screen. Each value is
/// the distance to an edge, or null if the object isn't anchored to that edge. If two opposite edges are set, the
/// object is stretched between them. Layouts ignore anchored objects.
/// </summary>
public sealed class Anchored : LayoutComponent
{
    public float? Left { get; set; }
    public float? Right { get; set; }
    public float? Top { get; set; }
    public float? Bottom { get; set; }

    Vector2? lastAnchoredPosition;

    /// <summary>Makes an object as large as its parent or, if that has no size, the screen.</summary>
    public static Anchored ToAllEdges() =>
        new()
        {
            Left = 0,
            Right = 0,
            Top = 0,
            Bottom = 0,
        };

    protected override void MarkOutdated() => lastAnchoredPosition = null;

    protected internal override bool UpdateLayout()
    {
        var (low, high) = ParentBounds();
        var size = new Vector2(
            Stretch(Object.Size.X, low.X, high.X, Left, Right),
            Stretch(Object.Size.Y, low.Y, high.Y, Bottom, Top)
        );
        var anchoredPosition = new Vector2(
            Anchor(Object.X, size.X, Object.Pivot.X, low.X, high.X, Left, Right),
            Anchor(Object.Y, size.Y, Object.Pivot.Y, low.Y, high.Y, Bottom, Top)
        );
        if (Left is null && Right is null)
            anchoredPosition.X = lastAnchoredPosition?.X ?? anchoredPosition.X;
        if (Bottom is null && Top is null)
            anchoredPosition.Y = lastAnchoredPosition?.Y ?? anchoredPosition.Y;
        if (anchoredPosition == lastAnchoredPosition && size == Object.Size)
            return false;
        // Moves the object by as much as its anchored position has changed. So a bar that an animation has moved out of
        // sight stays there when the window is resized.
        Object.Position = lastAnchoredPosition is { } before
            ? Object.Position + anchoredPosition - before
            : anchoredPosition;
        Object.Size = size;
        lastAnchoredPosition = anchoredPosition;
        return true;
    }

    (Vector2 Low, Vector2 High) ParentBounds()
    {
        if (Object.Parent is not { } parent)
            return (-View.Size / 2, View.Size / 2);
        return parent.Size == default
            ? (parent.ToLocal(-View.Size / 2), parent.ToLocal(View.Size / 2))
            : (parent.Corner, parent.Corner + parent.Size);
    }

    static float Stretch(float size, float low, float high, float? toLow, float? toHigh) =>
        toLow is { } near && toHigh is { } far ? Math.Max(0, high - far - low - near) : size;

    static float Anchor(float position, float size, float pivot, float low, float high, float? toLow, float? toHigh) =>
        toLow is { } near ? low + near + pivot * size
        : toHigh is { } far ? high - far - (1 - pivot) * size
        : position;
}
