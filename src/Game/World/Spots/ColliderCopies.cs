namespace Kettlorum.Game.World;

/// <summary>Lets the map say where a thing can be tapped that is built later.</summary>
static class ColliderCopies
{
    /// <summary>One of the same shape, for another object.</summary>
    internal static Collider Copied(this Collider one, Vector2 offset) =>
        one switch
        {
            BoxCollider box => new BoxCollider { Size = box.Size, Offset = offset },
            CircleCollider circle => new CircleCollider { Radius = circle.Radius, Offset = offset },
            PolygonCollider polygon => new PolygonCollider { Points = polygon.Points, Offset = offset },
            _ => throw new NotSupportedException(
                $"{one}: a place on the map is tapped on a box, a circle or a polygon."
            ),
        };
}
