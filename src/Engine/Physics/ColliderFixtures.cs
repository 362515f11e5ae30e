using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Common.Decomposition;
using nkast.Aether.Physics2D.Dynamics;
using Simulated = nkast.Aether.Physics2D.Dynamics.Body;
using Vector2 = System.Numerics.Vector2;

namespace Kettlorum.Engine;

/// <summary>
/// A collider's counterpart in the physics library: convex pieces, attached to the object's <see cref="Body"/> or, if
/// it has none, to a fixed body.
/// </summary>
sealed class ColliderFixtures(Collider collider)
{
    readonly List<Fixture> pieces = [];
    Simulated? ground;
    Simulated? holder;
    Matrix3x2 shape;
    int version = -1;

    /// <summary>Moves the pieces to the collider's position, and rebuilds them if its shape has changed.</summary>
    internal void Update()
    {
        var body = collider.Object.GetInParents<Body>();
        if (body is { IsActiveAndEnabled: false })
            body = null;
        var now = body?.Simulated ?? Ground();
        var shapeNow = collider.Object.WorldTransform * Simulation.FromWorldTo(now);
        if (now == holder && version == collider.Version && IsNear(shapeNow, shape))
            return;
        Remove();
        holder = now;
        shape = shapeNow;
        version = collider.Version;
        foreach (var piece in Pieces())
        {
            var fixture = now.CreateFixture(piece);
            fixture.IsSensor = collider.IsTrigger;
            fixture.Tag = collider;
            pieces.Add(fixture);
        }
        body?.Outdate();
    }

    internal void Remove()
    {
        // When a body is disabled, the library has already removed its pieces.
        foreach (var piece in pieces)
            if (piece.Body?.World is not null)
                piece.Body.Remove(piece);
        pieces.Clear();
        holder = null;
    }

    /// <summary>Removes the pieces, and the fixed body if there is one, from the simulation.</summary>
    internal void RemoveWithGround()
    {
        Remove();
        if (ground is not null)
            Simulation.World.Remove(ground);
        ground = null;
    }

    Simulated Ground()
    {
        ground ??= Simulation.World.CreateBody();
        Simulation.Place(ground, collider.Object.WorldTransform);
        return ground;
    }

    IEnumerable<Shape> Pieces()
    {
        var (points, margin, isFilled) = collider.TraceIn(shape);
        for (var i = 0; i < points.Length; i++)
            points[i] /= Simulation.UnitsPerMetre;
        margin /= Simulation.UnitsPerMetre;
        if (isFilled)
        {
            var outline = new Vertices(points.Select(point => point.ToPackage()));
            outline.ForceCounterClockWise();
            foreach (
                var part in outline.IsConvex() && outline.Count <= 8
                    ? [outline]
                    : Triangulate.ConvexPartition(outline, TriangulationAlgorithm.Earclip)
            )
                yield return new PolygonShape(part, 1);
            yield break;
        }
        if (margin > 0)
            foreach (var point in points)
                yield return new CircleShape(margin, 1) { Position = point.ToPackage() };
        for (var i = 1; i < points.Length; i++)
        {
            var a = points[i - 1];
            var b = points[i];
            if (margin == 0)
                yield return new EdgeShape(a.ToPackage(), b.ToPackage());
            else if (a != b)
            {
                var aside = Vector2.Normalize(new(a.Y - b.Y, b.X - a.X)) * margin;
                yield return new PolygonShape(
                    new([
                        (a - aside).ToPackage(),
                        (b - aside).ToPackage(),
                        (b + aside).ToPackage(),
                        (a + aside).ToPackage(),
                    ]),
                    1
                );
            }
        }
    }

    static bool IsNear(Matrix3x2 a, Matrix3x2 b)
    {
        var gap = a - b;
        return MathF.Abs(gap.M11) + MathF.Abs(gap.M12) + MathF.Abs(gap.M21) + MathF.Abs(gap.M22) < 1e-3f
            && gap.Translation.Length() < .01f;
    }
}
