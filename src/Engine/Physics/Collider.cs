using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// The area that an object occupies, independently of its picture. <see cref="Physics"/> can find it, the pointer hits
/// it if anything listens to its events, and it gives a <see cref="Body"/> its shape. To disable it, use <see
/// cref="Component.IsOn"/>.
/// </summary>
/// <remarks>
/// Every shape is defined by a line through some points, and a margin around that line. A circle is a single point with
/// a wide margin.
/// </remarks>
public abstract class Collider : Touchable
{
    readonly List<Vector2> outline = [];
    readonly List<Vector2> worldPoints = [];
    Matrix3x2 transform;
    ColliderFixtures? fixtures;

    /// <summary>The centre of the shape, relative to the object.</summary>
    public Vector2 Offset
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>
    /// The collision layer, from 0 to 31, by which queries can be filtered. It's called a plane here, because <see
    /// cref="Layer"/> is the layer for drawing.
    /// </summary>
    public int Plane { get; set; }

    /// <summary>
    /// True if bodies pass through the collider. <see cref="CollisionStarted"/> is still raised for them.
    /// </summary>
    public bool IsTrigger
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>Raised when a body runs into another collider or enters a trigger. Both colliders raise it.</summary>
    public event Action<Collider>? CollisionStarted;

    /// <summary>
    /// The draw layer. If the object has a picture, it's always that of the picture, so that the object in front is
    /// also the one that is hit.
    /// </summary>
    public override string Layer
    {
        get => Object.Get<Drawn>()?.Layer ?? base.Layer;
        set => base.Layer = value;
    }

    /// <summary>
    /// The order within the draw layer. If the object has a picture, it's always that of the picture.
    /// </summary>
    public override int SortOrder
    {
        get => Object.Get<Drawn>()?.SortOrder ?? base.SortOrder;
        set => base.SortOrder = value;
    }

    /// <summary>Returns true if a point on the screen lies inside.</summary>
    public override bool Covers(Vector2 point)
    {
        var points = WorldPoints();
        if (IsScaledToNothing)
            return false;
        if (IsFilled && Geometry.IsInside(points, point))
            return true;
        var marginSquared = WorldMargin * WorldMargin;
        for (var i = 0; i < Sides(points); i++)
            if (Geometry.DistanceSquared(point, points[i], points[(i + 1) % points.Length]) <= marginSquared)
                return true;
        return false;
    }

    /// <summary>The bounding box on the screen.</summary>
    public virtual (Vector2 Low, Vector2 High) Bounds
    {
        get
        {
            var points = WorldPoints();
            var low = points[0];
            var high = points[0];
            foreach (var point in points)
            {
                low = Vector2.Min(low, point);
                high = Vector2.Max(high, point);
            }
            return (low - new Vector2(WorldMargin), high + new Vector2(WorldMargin));
        }
    }

    /// <summary>
    /// Where a straight line first enters the collider, as a fraction of the line's length. Null if it misses.
    /// </summary>
    public virtual float? IntersectLine(Vector2 from, Vector2 to)
    {
        if (Covers(from))
            return 0;
        var points = WorldPoints();
        if (IsScaledToNothing)
            return null;
        float? first = null;
        for (var i = 0; i < Sides(points); i++)
            if (
                Geometry.Enters(from, to - from, points[i], points[(i + 1) % points.Length], WorldMargin)
                    is { } fraction
                && !(fraction >= first)
            )
                first = fraction;
        return first;
    }

    /// <summary>Returns true if any part of the collider lies in a rectangle.</summary>
    public virtual bool OverlapsRectangle(Vector2 low, Vector2 high)
    {
        var point = WorldPoints()[0];
        if (IsScaledToNothing)
            return false;
        if (point.X >= low.X && point.Y >= low.Y && point.X <= high.X && point.Y <= high.Y)
            return true;
        Vector2 right = new(high.X, low.Y),
            left = new(low.X, high.Y);
        return IntersectLine(low, right) is not null
            || IntersectLine(right, high) is not null
            || IntersectLine(high, left) is not null
            || IntersectLine(left, low) is not null;
    }

    /// <summary>
    /// Adds the points of the line that defines the shape, relative to the object. <see cref="Offset"/> is added to
    /// them later.
    /// </summary>
    private protected abstract void Trace(List<Vector2> outline);

    /// <summary>The width of the margin around the line, in units.</summary>
    private protected virtual float Margin => 0;

    /// <summary>True if the line is closed, and the area inside belongs to the shape.</summary>
    private protected virtual bool IsFilled => false;

    /// <summary>Marks the shape as changed. Subclasses have to call this when their dimensions change.</summary>
    private protected void Reshape()
    {
        outline.Clear();
        Version++;
    }

    /// <summary>Increases whenever the dimensions of the shape change.</summary>
    internal int Version { get; private set; }

    internal ColliderFixtures Fixtures => fixtures ??= new(this);

    internal void RaiseCollisionStarted(Collider other) => CollisionStarted.Raise(other);

    /// <summary>Colliders are invisible. They only block the pointer if anything listens to their events.</summary>
    protected internal override bool StopsPointer => IsListenedTo;

    protected internal override bool IsInterface => false;

    protected internal override void Enabled() => Physics.Colliders.Add(this);

    protected internal override void Disabled()
    {
        Physics.Colliders.Remove(this);
        fixtures?.RemoveWithFixedBody();
    }

    bool IsScaledToNothing => transform.GetDeterminant() == 0;

    float WorldMargin => MarginIn(transform);

    // The margin has the same width on all sides, even if the object is stretched.
    float MarginIn(Matrix3x2 space) =>
        Margin == 0
            ? 0
            : Margin
                * MathF.Max(new Vector2(space.M11, space.M12).Length(), new Vector2(space.M21, space.M22).Length());

    int Sides(ReadOnlySpan<Vector2> points) => IsFilled || points.Length == 1 ? points.Length : points.Length - 1;

    /// <summary>
    /// Returns the shape in another coordinate system. <paramref name="space"/> is the transform from the object to
    /// that system.
    /// </summary>
    internal (Vector2[] Points, float Margin, bool IsFilled) TraceIn(Matrix3x2 space)
    {
        WorldPoints();
        return ([.. outline.Select(point => Vector2.Transform(point + Offset, space))], MarginIn(space), IsFilled);
    }

    ReadOnlySpan<Vector2> WorldPoints()
    {
        if (outline.Count == 0 || transform != Object.WorldTransform)
        {
            if (outline.Count == 0)
                Trace(outline);
            if (outline.Count == 0)
                throw new InvalidOperationException($"{this} has no points, so it has no shape.");
            transform = Object.WorldTransform;
            worldPoints.Clear();
            foreach (var point in outline)
                worldPoints.Add(Vector2.Transform(point + Offset, transform));
        }
        return CollectionsMarshal.AsSpan(worldPoints);
    }
}
