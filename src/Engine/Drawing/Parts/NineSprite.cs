namespace Kettlorum.Engine;

/// <summary>
/// Stretches a picture over the object's rectangle, except for its corners (nine-slice). For panels, buttons and bars.
/// </summary>
public sealed class NineSprite(string name) : Sprite(name)
{
    /// <summary>
    /// The scale of the corners. 1 is their size in the file. With 0, the scale depends on the height of the rectangle.
    /// </summary>
    public float CornerScale { get; set; }

    protected internal override void Draw(Painter painter, float opacity)
    {
        Span<Corner> corners = stackalloc Corner[Shapes.MaxNineSliceCorners];
        var count = Shapes.CutNineSlice(
            corners,
            Picture,
            Object.Corner,
            Object.Size,
            CornerScale,
            painter.PixelsPerUnit
        );
        painter.Draw(Picture, Object.WorldTransform, corners[..count], Ink(opacity));
    }
}
