namespace Kettlorum.Engine;

/// <summary>
/// Clips an object and its children to the object's rectangle. The object must not be rotated, because the graphics
/// card can only clip to upright rectangles.
/// </summary>
public class ClipGroup : SortGroup
{
    protected internal override void Begin(Painter painter, float opacity) =>
        painter.BeginClip(Object.WorldTransform, Object.Corner, Object.Size);

    protected internal override void End(Painter painter) => painter.EndClip();

    protected internal override bool IsVisibleAt(Vector2 point)
    {
        var inside = Object.ToLocal(point) - Object.Corner;
        return inside.X >= 0 && inside.Y >= 0 && inside.X <= Object.Size.X && inside.Y <= Object.Size.Y;
    }
}
