using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// A picture that the player rubs off to reveal what is below, as on a scratch card. After each stroke, <see
/// cref="Wiped"/> reports how much has been rubbed off.
/// </summary>
public sealed class Scratch(string cover) : Drawn
{
    const float Brush = 92;
    const float Cell = 20;

    readonly Picture cover = Pictures.Get(cover);
    readonly List<(Vector2 From, Vector2 To)> wipes = [];

    /// <summary>
    /// The centres of the cells that haven't been rubbed off yet. The picture is divided into cells to measure the
    /// player's progress.
    /// </summary>
    readonly List<Vector2> remaining = [];

    int cells;
    Vector2 lastPoint;

    /// <summary>Raised after each stroke, with the fraction that has been rubbed off so far, from 0 to 1.</summary>
    public event Action<float>? Wiped;

    public float Share => 1 - (float)remaining.Count / cells;

    protected internal override void Created()
    {
        FindCells();
        // Larger than the picture, so that a stroke can also begin beside it.
        Object.Size = new(2 * View.MaxWidth);
        var touchable = Object.Add(new Touchable());
        touchable.Pressed += () => Wipe(lastPoint = Pointer.Position);
        touchable.Dragged += () => Wipe(Pointer.Position);
    }

    public void Wipe(Vector2 to)
    {
        var from = Object.ToLocal(lastPoint);
        var end = Object.ToLocal(to);
        lastPoint = to;
        wipes.Add((from, end));
        remaining.RemoveAll(cell => Geometry.DistanceSquared(cell, from, end) < Brush * Brush / 4);
        Wiped.Raise(Share);
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        painter.BeginOffscreen();
        painter.Draw(cover, Object.WorldTransform, cover.Size, new(.5f), new(Tint));
        foreach (var (from, to) in wipes)
            painter.Line(Object.ToWorld(from), Object.ToWorld(to), Brush, new(Color.White) { Blend = Blend.Erase });
        painter.EndOffscreen(opacity);
    }

    void FindCells()
    {
        var width = (int)(cover.Size.X / Cell);
        var height = (int)(cover.Size.Y / Cell);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(1 / Cell);
        cover.Paint(canvas);
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
            if (bitmap.GetPixel(x, y).Alpha > 128)
                remaining.Add(new((x + .5f) * Cell - cover.Size.X / 2, cover.Size.Y / 2 - (y + .5f) * Cell));
        cells = remaining.Count;
    }
}
