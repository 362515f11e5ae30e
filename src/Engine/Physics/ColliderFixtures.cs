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
    readonly List<Fixture> fixtures = [];
    Simulated? fixedBody;
    Simulated? currentBody;
    Matrix3x2 transform;
    int version = -1;

    /// <summary>Moves the pieces to the collider's position, and rebuilds them if its shape has changed.</summary>
    internal void Update()
    {
        var body = collider.Object.GetInParents<Body>();
        if (body is { IsActiveAndEnabled: false })
            body = null;
        var newBody = body?.Simulated ?? FixedBody();
        var newTransform = collider.Object.WorldTransform * Simulation.FromWorldTo(newBody);
        if (newBody == currentBody && version == collider.Version && IsNear(newTransform, transform))
            return;
        Remove();
        currentBody = newBody;
        transform = newTransform;
        version = collider.Version;
        foreach (var shape in CreateShapes())
        {
            var fixture = newBody.CreateFixture(shape);
            fixture.IsSensor = collider.IsTrigger;
            fixture.Tag = collider;
            fixtures.Add(fixture);
        }
        body?.Outdate();
    }

    internal void Remove()
    {
        // When a body is disabled, the library has already removed its pieces.
        foreach (var fixture in fixtures)
            if (fixture.Body?.World is not null)
                fixture.Body.Remove(fixture);
        fixtures.Clear();
        currentBody = null;
    }

    /// <summary>Removes the pieces, and the fixed body if there is one, from the simulation.</summary>
    internal void RemoveWithFixedBody()
    {
        Remove();
        if (fixedBody is not null)
            Simulation.World.Remove(fixedBody);
        fixedBody = null;
    }

    Simulated FixedBody()
    {
        fixedBody ??= Simulation.World.CreateBody();
        Simulation.Place(fixedBody, collider.Object.WorldTransform);
        return fixedBody;
    }

    IEnumerable<Shape> CreateShapes()
    {
        var (points, margin, isFilled) = collider.TraceIn(transform);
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
                var offset = Vector2.Normalize(new(a.Y - b.Y, b.X - a.X)) * margin;
                yield return new PolygonShape(
                    new([
                        (a - offset).ToPackage(),
                        (b - offset).ToPackage(),
                        (b + offset).ToPackage(),
                        (a + offset).ToPackage(),
                    ]),
                    1
                );
            }
        }
    }

    static bool IsNear(Matrix3x2 a, Matrix3x2 b)
    {
        var difference = a - b;
        return MathF.Abs(difference.M11)
                + MathF.Abs(difference.M12)
                + MathF.Abs(difference.M21)
                + MathF.Abs(difference.M22)
                < 1e-3f
            && difference.Translation.Length() < .01f;
    }
}
