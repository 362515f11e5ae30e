namespace Kettlorum.Engine;

/// <summary>Shows what is below only where a picture has ink, soft edges included. The picture fills the object's rectangle.</summary>
public sealed class MaskGroup(Picture shape) : ClipGroup
{
    /// <summary>A rectangle with round corners.</summary>
    public MaskGroup(float radius)
        : this(SoftShapes.Get(radius, softness: 0)) { }

    public Picture Shape { get; set; } = shape;

    protected internal override void Begin(Painter painter, float opacity)
    {
        base.Begin(painter, opacity);
        painter.BeginLayer();
    }

    protected internal override void End(Painter painter)
    {
        SoftShapes.Stretch(
            painter,
            Shape,
            Object.World,
            Object.Corner,
            Object.Size,
            new(Color.White) { Blend = Blend.Keep }
        );
        painter.EndLayer(1);
        base.End(painter);
    }
}
