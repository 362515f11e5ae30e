namespace Kettlorum.Engine;

/// <summary>
/// Shows an object and its children only where a picture is opaque, soft edges included. The picture fills the object's
/// rectangle.
/// </summary>
public sealed class MaskGroup(Picture shape) : ClipGroup
{
    /// <summary>Creates a mask in the shape of a rectangle with round corners.</summary>
    public MaskGroup(float radius)
        : this(SoftShapes.Get(radius, softness: 0)) { }

    public Picture Shape { get; set; } = shape;

    protected internal override void Begin(Painter painter, float opacity)
    {
        base.Begin(painter, opacity);
        painter.BeginOffscreen();
    }

    protected internal override void End(Painter painter)
    {
        SoftShapes.Stretch(
            painter,
            Shape,
            Object.WorldTransform,
            Object.Corner,
            Object.Size,
            new(Color.White) { Blend = Blend.Mask }
        );
        painter.EndOffscreen(1);
        base.End(painter);
    }
}
