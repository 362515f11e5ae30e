namespace Kettlorum.Engine;

public sealed partial class Label
{
    /// <summary>
    /// Returns a picture of the current text in its colours, with the pivot at its centre. If the text is larger than
    /// <paramref name="maxSize"/>, it's cut off equally on all sides.
    /// </summary>
    /// <param name="margin">Space on each side, for outlines and shadows that stick out.</param>
    /// <param name="maxSize">The largest size of the picture.</param>
    public Picture ToPicture(float margin, Vector2 maxSize)
    {
        var typesetting = UpdateTypesetting();
        var size = Vector2.Min(typesetting.Extent + new Vector2(2 * margin), maxSize);
        size = new(MathF.Truncate(size.X), MathF.Truncate(size.Y));
        // The offset from the corner of the label's rectangle to the corner of the picture.
        var corner = (Object.Size - typesetting.Extent) * Align + (typesetting.Extent - size) / 2;
        List<(Picture Picture, Vector2 Pen, Color Colour)> layers = [];
        foreach (var letter in typesetting.Placed)
            if (letter.Letter.Edge is { } picture)
                layers.Add((picture, letter.Pen - corner, OutlineColour));
        foreach (var letter in typesetting.Placed)
            if (letter.Letter.Face is { } picture)
                layers.Add((picture, letter.Pen - corner, letter.Colour ?? Tint));
        return Pictures.FromPainting(
            $"text/{string.Join('/', layers)}/{size}",
            size,
            new(.5f),
            canvas =>
            {
                foreach (var (picture, pen, colour) in layers)
                    Print(canvas, picture, pen * new Vector2(1, -1) + new Vector2(0, size.Y), colour);
            }
        );
    }

    /// <summary>Draws a letter in its colour. The pictures of letters are white.</summary>
    static void Print(SkiaSharp.SKCanvas canvas, Picture letter, Vector2 pen, Color colour)
    {
        using var filter = SkiaSharp.SKColorFilter.CreateBlendMode(Ink(colour), SkiaSharp.SKBlendMode.Modulate);
        using var paint = new SkiaSharp.SKPaint { ColorFilter = filter };
        var left = pen.X - letter.Origin.X * letter.Size.X;
        var top = pen.Y - (1 - letter.Origin.Y) * letter.Size.Y;
        // This layer is only as large as the letter. If it were as large as the whole text, drawing the text would take
        // a tenth of a second on a large screen.
        canvas.SaveLayer(SkiaSharp.SKRect.Create(left, top, letter.Size.X, letter.Size.Y), paint);
        canvas.Translate(left, top);
        letter.Paint(canvas);
        canvas.Restore();

        static SkiaSharp.SKColor Ink(Color colour) =>
            (SkiaSharp.SKColor)new SkiaSharp.SKColorF(colour.R, colour.G, colour.B, colour.A);
    }
}
