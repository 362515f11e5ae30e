using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// White rectangles with round corners, for masks, holes and lines. Each is painted once and stretched to any size.
/// </summary>
static class SoftShapes
{
    static readonly Dictionary<(float Radius, float Softness), Picture> cache = [];

    /// <summary>A rectangle with round corners. Half of its soft edge lies outside the rectangle.</summary>
    internal static Picture Get(float radius, float softness)
    {
        if (!cache.TryGetValue((radius, softness), out var shape))
            cache[(radius, softness)] = shape = Make(radius, softness);
        return shape;
    }

    internal static void Draw(
        Painter painter,
        float radius,
        float softness,
        in Matrix3x2 transform,
        Vector2 corner,
        Vector2 size,
        in Ink ink
    ) =>
        Stretch(
            painter,
            Get(radius, softness),
            transform,
            corner - new Vector2(softness),
            size + new Vector2(2 * softness),
            ink
        );

    /// <summary>Stretches a shape over a rectangle. The shape can be any picture.</summary>
    internal static void Stretch(
        Painter painter,
        Picture shape,
        in Matrix3x2 transform,
        Vector2 corner,
        Vector2 size,
        in Ink ink
    )
    {
        Span<Corner> corners = stackalloc Corner[Shapes.MaxNineSliceCorners];
        var count =
            shape.Border == default
                ? Shapes.Cut(corners, corner, size, Vector2.Zero, Vector2.One)
                : Shapes.CutNineSlice(corners, shape, corner, size, cornerScale: 1, painter.PixelsPerUnit);
        painter.Draw(shape, transform, corners[..count], ink);
    }

    static Picture Make(float radius, float softness)
    {
        var border = radius + softness;
        var side = 2 * border + 2;
        return new(
            $"soft/{Numbers.Text(radius)}/{Numbers.Text(softness)}",
            new(side),
            new(.5f),
            canvas =>
            {
                using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
                using var blur = softness > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / 2) : null;
                paint.MaskFilter = blur;
                canvas.DrawRoundRect(
                    softness,
                    softness,
                    side - 2 * softness,
                    side - 2 * softness,
                    radius,
                    radius,
                    paint
                );
            }
        )
        {
            Border = new(border, border, border, border),
            IsQuick = true,
            IsSoft = softness > 1,
        };
    }
}
