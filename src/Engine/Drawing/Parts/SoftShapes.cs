using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>White rectangles with round corners and soft edges. Each is painted once and stretched to any size.</summary>
static class SoftShapes
{
    static readonly Dictionary<(float Radius, float Softness), Picture> known = [];

    /// <param name="softness">How many units the edge takes to fade out, half of them outside.</param>
    internal static void Draw(Painter painter, float radius, float softness, in Matrix3x2 place, Vector2 corner, Vector2 size, in Ink ink)
    {
        if (!known.TryGetValue((radius, softness), out var shape)) known[(radius, softness)] = shape = Make(radius, softness);
        Span<Corner> pieces = stackalloc Corner[Shapes.LongestNine];
        var count = Shapes.Nine(pieces, shape, corner - new Vector2(softness), size + new Vector2(2 * softness), cornerScale: 1, painter.PixelsPerUnit);
        painter.Draw(shape, place, pieces[..count], ink);
    }

    static Picture Make(float radius, float softness)
    {
        var border = radius + softness;
        var side = 2 * border + 2;
        return Pictures.Made($"soft/{Numbers.Text(radius)}/{Numbers.Text(softness)}", new(side), new(.5f), canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            using var blur = softness > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / 2) : null;
            paint.MaskFilter = blur;
            canvas.DrawRoundRect(softness, softness, side - 2 * softness, side - 2 * softness, radius, radius, paint);
        }, new(border, border, border, border));
    }
}
