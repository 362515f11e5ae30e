using System.Numerics;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>White shapes for masks and holes.</summary>
static class SoftShapes
{
    /// <summary>A rectangle with round corners, to be stretched to any size.</summary>
    internal static Picture Round(float radius) => Make($"round/{Numbers.Text(radius)}", radius, softness: 0);

    /// <summary>The same with an edge that fades out over some units.</summary>
    internal static Picture Soft(float radius, float softness) => Make($"soft/{Numbers.Text(radius)}/{Numbers.Text(softness)}", radius, softness);

    static Picture Make(string name, float radius, float softness)
    {
        var corner = Math.Max(radius, softness) + softness + 1;
        var side = 2 * corner + 2;
        return Pictures.Made(name, new(side), new(.5f), canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            using var blur = softness > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / 2) : null;
            paint.MaskFilter = blur;
            canvas.DrawRoundRect(softness, softness, side - 2 * softness, side - 2 * softness, radius, radius, paint);
        }, new(corner, corner, corner, corner));
    }

    internal static void Draw(Painter painter, Picture shape, in Matrix3x2 place, Vector2 corner, Vector2 size, in Ink ink)
    {
        Span<Corner> pieces = stackalloc Corner[Shapes.LongestNine];
        var count = shape.Border == default
            ? Shapes.Cut(pieces, corner, size, Vector2.Zero, Vector2.One)
            : Shapes.Nine(pieces, shape, corner, size, cornerScale: 1, painter.PixelsPerUnit);
        painter.Draw(shape, place, pieces[..count], ink);
    }
}
