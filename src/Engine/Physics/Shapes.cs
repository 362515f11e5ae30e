/*
 * Reduces each shape to a few points, which Trace appends to the caller's list, while Margin
 * rounds them out and IsFilled marks an area rather than a line. Setters store the value before
 * calling Reshape, so Trace and Margin already see it. Initial values bypass the setter, and thus
 * Reshape.
 */
namespace Kettlorum.Engine;

public sealed class BoxCollider : Collider
{
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Vector2.One;

    private protected override bool IsFilled => true;

    private protected override void Trace(List<Vector2> outline)
    {
        var half = Size / 2;
        // Corners go around the box, so neighbours share a side: size (2, 4) gives (-1, -2), (1,
        // -2), (1, 2), (-1, 2).
        outline.AddRange([-half, new(half.X, -half.Y), half, new(-half.X, half.Y)]);
    }
}

public sealed class CircleCollider : Collider
{
    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = .5f;

    private protected override float Margin => Radius;

    private protected override void Trace(List<Vector2> outline) => outline.Add(default);
}

/// <summary>A rectangle with semicircular ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = new(1, 2);

    private protected override float Margin => MathF.Min(Size.X, Size.Y) / 2;

    private protected override void Trace(List<Vector2> outline)
    {
        // Margin takes up the whole shorter side, so size (1, 2) leaves a line from (0, -0.5) to
        // (0, 0.5).
        var end = Size / 2 - new Vector2(Margin);
        outline.AddRange([-end, end]);
    }
}

/// <summary>An open polyline, such as a floor or a ramp.</summary>
public sealed class EdgeCollider : Collider
{
    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [new(-.5f, 0), new(.5f, 0)];

    private protected override void Trace(List<Vector2> outline) => outline.AddRange(Points);
}

/// <summary>A polygon, which may be concave.</summary>
public sealed class PolygonCollider : Collider
{
    /// <summary>
    /// Changing a list in place doesn't call Reshape, so assign a new one instead.
    /// </summary>
    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [new(-.5f, 0), new(.5f, 0), new(0, .5f)];

    private protected override bool IsFilled => true;

    private protected override void Trace(List<Vector2> outline) => outline.AddRange(Points);
}
