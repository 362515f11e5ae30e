namespace Kettlorum.Engine;

/// <summary>
/// A collider that covers exactly what is visible of an object and its descendants. So no outline has to be defined by
/// hand, or updated when a drawing changes.
/// </summary>
public sealed class Silhouette : Collider
{
    /// <summary>The distance, in units, between the points at which a line or rectangle is tested.</summary>
    const float SampleDistance = 6;

    static readonly HitTester hitTester = new();

    public override bool Covers(Vector2 point) => hitTester.Hits(Object, point);

    public override (Vector2 Low, Vector2 High) Bounds => hitTester.Measure(Object);

    public override float? IntersectLine(Vector2 from, Vector2 to)
    {
        var steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / SampleDistance));
        for (var i = 0; i <= steps; i++)
            if (Covers(Vector2.Lerp(from, to, (float)i / steps)))
                return (float)i / steps;
        return null;
    }

    public override bool OverlapsRectangle(Vector2 low, Vector2 high)
    {
        for (var y = low.Y; y <= high.Y; y += SampleDistance)
            if (IntersectLine(new(low.X, y), new(high.X, y)) is not null)
                return true;
        return false;
    }

    /// <summary>
    /// Just a single point, because bodies don't collide with this kind of collider. It's only meant for the pointer.
    /// </summary>
    private protected override void Trace(List<Vector2> outline) => outline.Add(default);

    /// <summary>A painter that draws nothing, but finds out what would be visible if it did.</summary>
    sealed class HitTester : Painter
    {
        Vector2 point;
        Vector2 low;
        Vector2 high;
        bool isMeasuring;
        bool isFound;

        internal bool Hits(SceneObject thing, Vector2 at)
        {
            point = at;
            isMeasuring = false;
            isFound = false;
            DrawTree(thing);
            return isFound;
        }

        /// <summary>The bounding box of what an object shows or, if that's nothing, its position.</summary>
        internal (Vector2 Low, Vector2 High) Measure(SceneObject thing)
        {
            low = new(float.MaxValue);
            high = new(float.MinValue);
            isMeasuring = true;
            isFound = false;
            DrawTree(thing);
            return isFound ? (low, high) : (thing.WorldPosition, thing.WorldPosition);
        }

        void DrawTree(SceneObject at)
        {
            if (!at.Active || at.IsDestroyed)
                return;
            foreach (var part in at.ComponentList)
                if (part is Drawn { IsAwake: true } and not Particles)
                    ((Drawn)part).Draw(this, 1);
            foreach (var child in at.ChildList)
                if (isMeasuring || !isFound)
                    DrawTree(child);
        }

        public override void Draw(Picture picture, in Matrix3x2 transform, Vector2 size, Vector2 pivot, in Ink ink)
        {
            // The pointer passes through almost transparent pictures, such as the preview of a dish on a tray, and hits
            // what lies behind.
            if (ink.Tint.A < .4f || size.X * size.Y == 0 || !Matrix3x2.Invert(transform, out var inverse))
                return;
            if (isMeasuring)
                Measure(picture.VisibleMask.VisibleBounds, transform, size, pivot);
            else if (!isFound)
            {
                var fraction = Vector2.Transform(point, inverse) / size + pivot;
                isFound =
                    fraction is { X: >= 0 and < 1, Y: > 0 and <= 1 }
                    && picture.VisibleMask.Shows(fraction with { Y = 1 - fraction.Y });
            }
        }

        void Measure((Vector2 Low, Vector2 High) bounds, in Matrix3x2 transform, Vector2 size, Vector2 pivot)
        {
            if (bounds.Low.X >= bounds.High.X)
                return;
            isFound = true;
            foreach (
                var corner in (ReadOnlySpan<Vector2>)
                    [bounds.Low, bounds.High, new(bounds.Low.X, bounds.High.Y), new(bounds.High.X, bounds.Low.Y)]
            )
            {
                var at = Vector2.Transform((corner with { Y = 1 - corner.Y } - pivot) * size, transform);
                low = Vector2.Min(low, at);
                high = Vector2.Max(high, at);
            }
        }
    }
}
