using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// The part of the screen that an object fills, whatever its picture looks like. <see cref="Physics"/> finds it, the pointer presses it
/// when somebody listens, and a <see cref="Body"/> falls and bounces with it. Switch it off with <see cref="Component.IsOn"/>.
/// </summary>
/// <remarks>Every shape is a line through some points with a margin around it: a circle is one point with a wide margin.</remarks>
public abstract class Collider : Touchable
{
    readonly List<Vector2> outline = [];
    readonly List<Vector2> placed = [];
    Matrix3x2 place;
    Solid? solid;

    /// <summary>Where its middle is, seen from the object, in the object's own space.</summary>
    public Vector2 Offset
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>The one of 32 planes on which it lies: queries may ask for some of them only.</summary>
    public int Plane { get; set; }

    /// <summary>Bodies fall through it, and it tells of them all the same.</summary>
    public bool IsZone
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>A body came: told to its collider and to the one that it ran into or, with a zone, came into.</summary>
    public event Action<Collider>? Met;

    /// <summary>That of the picture on the same object, if there is one: what is seen on top is pressed first.</summary>
    public override string Layer
    {
        get => Object.Get<Drawn>()?.Layer ?? base.Layer;
        set => base.Layer = value;
    }

    /// <inheritdoc cref="Layer"/>
    public override int SortOrder
    {
        get => Object.Get<Drawn>()?.SortOrder ?? base.SortOrder;
        set => base.SortOrder = value;
    }

    /// <summary>Whether a point of the screen lies inside.</summary>
    public override bool Covers(Vector2 point)
    {
        var points = Placed();
        if (IsScaledToNothing)
            return false;
        if (IsFilled && Geometry.IsInside(points, point))
            return true;
        var reach = PlacedMargin * PlacedMargin;
        for (var i = 0; i < Sides(points); i++)
            if (Geometry.DistanceSquared(point, points[i], points[(i + 1) % points.Length]) <= reach)
                return true;
        return false;
    }

    /// <summary>The upright rectangle of the screen that it lies in.</summary>
    public virtual (Vector2 Low, Vector2 High) Bounds
    {
        get
        {
            var points = Placed();
            var low = points[0];
            var high = points[0];
            foreach (var point in points)
            {
                low = Vector2.Min(low, point);
                high = Vector2.Max(high, point);
            }
            return (low - new Vector2(PlacedMargin), high + new Vector2(PlacedMargin));
        }
    }

    /// <summary>After which share of the way a straight line enters, or null when it passes by.</summary>
    public virtual float? EnteredBy(Vector2 from, Vector2 to)
    {
        if (Covers(from))
            return 0;
        var points = Placed();
        if (IsScaledToNothing)
            return null;
        float? first = null;
        for (var i = 0; i < Sides(points); i++)
            if (
                Geometry.Enters(from, to - from, points[i], points[(i + 1) % points.Length], PlacedMargin) is { } share
                && !(share >= first)
            )
                first = share;
        return first;
    }

    /// <summary>Whether any of it lies in an upright rectangle.</summary>
    public virtual bool Touches(Vector2 low, Vector2 high)
    {
        var point = Placed()[0];
        if (IsScaledToNothing)
            return false;
        if (point.X >= low.X && point.Y >= low.Y && point.X <= high.X && point.Y <= high.Y)
            return true;
        Vector2 right = new(high.X, low.Y),
            left = new(low.X, high.Y);
        return EnteredBy(low, right) is not null
            || EnteredBy(right, high) is not null
            || EnteredBy(high, left) is not null
            || EnteredBy(left, low) is not null;
    }

    /// <summary>The line's points in the object's own space, without the offset.</summary>
    private protected abstract void Trace(List<Vector2> outline);

    /// <summary>How far it reaches around its line.</summary>
    private protected virtual float Margin => 0;

    /// <summary>The line closes, and all within belongs to it.</summary>
    private protected virtual bool IsFilled => false;

    /// <summary>Called by each shape when its measures change.</summary>
    private protected void Reshape()
    {
        outline.Clear();
        Version++;
    }

    /// <summary>Grows with each change of its own measures.</summary>
    internal int Version { get; private set; }

    internal Solid Solid => solid ??= new(this);

    internal void Meet(Collider other) => Met.TellEach(other);

    /// <summary>Nobody sees it, so it is in nobody's way.</summary>
    protected internal override bool StopsPointer => IsListenedTo;

    protected internal override bool IsInterface => false;

    protected internal override void Enabled() => Physics.Colliders.Add(this);

    protected internal override void Disabled()
    {
        Physics.Colliders.Remove(this);
        solid?.Leave();
    }

    bool IsScaledToNothing => place.GetDeterminant() == 0;

    float PlacedMargin => MarginIn(place);

    // A margin stays round, also where the object is stretched.
    float MarginIn(Matrix3x2 space) =>
        Margin == 0
            ? 0
            : Margin
                * MathF.Max(new Vector2(space.M11, space.M12).Length(), new Vector2(space.M21, space.M22).Length());

    int Sides(ReadOnlySpan<Vector2> points) => IsFilled || points.Length == 1 ? points.Length : points.Length - 1;

    /// <summary>The outline as another space sees it.</summary>
    internal (Vector2[] Points, float Margin, bool IsFilled) TraceIn(Matrix3x2 space)
    {
        Placed();
        return ([.. outline.Select(point => Vector2.Transform(point + Offset, space))], MarginIn(space), IsFilled);
    }

    ReadOnlySpan<Vector2> Placed()
    {
        if (outline.Count == 0 || place != Object.World)
        {
            if (outline.Count == 0)
                Trace(outline);
            if (outline.Count == 0)
                throw new InvalidOperationException($"{this} has no points.");
            place = Object.World;
            placed.Clear();
            foreach (var point in outline)
                placed.Add(Vector2.Transform(point + Offset, place));
        }
        return CollectionsMarshal.AsSpan(placed);
    }
}
