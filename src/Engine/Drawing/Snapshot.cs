using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// Turns the current look of objects into a picture that stays sharp at any size. This works without a window, and for
/// objects outside the screen. Clips, masks, and the grey, overlay and glow of an <see cref="Ink"/> are left out.
/// </summary>
public sealed class Snapshot : Painter
{
    readonly record struct Stroke(Picture Picture, SKMatrix Transform, Color Tint);

    readonly List<Stroke> strokes = [];

    Snapshot() { }

    /// <summary>A circular picture of an object and its children.</summary>
    /// <param name="middle">Centre of the circle, in world coordinates.</param>
    public static Picture Round(SceneObject thing, Vector2 middle, float radius)
    {
        var snapshot = new Snapshot();
        snapshot.Draw(DrawOrder.Flatten(thing));
        var corner = middle + new Vector2(-radius, radius);
        return new(
            $"snapshot of {thing.Name}",
            new(2 * radius),
            new(.5f),
            canvas =>
            {
                using var circle = new SKRoundRect(new(0, 0, 2 * radius, 2 * radius), radius);
                canvas.ClipRoundRect(circle, SKClipOperation.Intersect, antialias: true);
                // The picture's origin is its upper left corner, and its y axis points down.
                var fromWorld = new SKMatrix(1, 0, -corner.X, 0, -1, corner.Y, 0, 0, 1);
                foreach (var stroke in snapshot.strokes)
                    Paint(canvas, stroke with { Transform = fromWorld.PreConcat(stroke.Transform) });
            }
        );
    }

    public override void Draw(Picture picture, in Matrix3x2 transform, Vector2 size, Vector2 pivot, in Ink ink)
    {
        if (size.X == 0 || size.Y == 0 || ink.Tint.A == 0)
            return;
        var matrix =
            new Matrix3x2(
                size.X / picture.Size.X,
                0,
                0,
                -size.Y / picture.Size.Y,
                -size.X * pivot.X,
                size.Y * (1 - pivot.Y)
            ) * transform;
        strokes.Add(
            new(picture, new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1), ink.Tint)
        );
    }

    static void Paint(SKCanvas canvas, Stroke stroke)
    {
        var tint = new SKColorF(stroke.Tint.R, stroke.Tint.G, stroke.Tint.B, stroke.Tint.A);
        using var filter = SKColorFilter.CreateBlendMode((SKColor)tint, SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        using var restore = new SKAutoCanvasRestore(canvas);
        if (stroke.Tint != Color.White)
            canvas.SaveLayer(paint);
        canvas.Concat(stroke.Transform);
        stroke.Picture.Paint(canvas);
    }
}
