namespace Kettlorum.Game.World;

/// <summary>
/// Copies colliders from the map to objects that are built later. So the map defines where each of these objects can be
/// tapped.
/// </summary>
static class ColliderCopies
{
    /// <summary>Creates a collider with the same shape as this one, for another object.</summary>
    internal static Collider Copied(this Collider original, Vector2 offset) =>
        original switch
        {
            BoxCollider box => new BoxCollider { Size = box.Size, Offset = offset },
            CircleCollider circle => new CircleCollider { Radius = circle.Radius, Offset = offset },
            PolygonCollider polygon => new PolygonCollider { Points = polygon.Points, Offset = offset },
            _ => throw new NotSupportedException(
                $"{original} can't be copied, because it isn't a box, a circle or a polygon."
            ),
        };
}
