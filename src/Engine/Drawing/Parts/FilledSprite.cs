namespace Kettlorum.Engine;

public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,
    Clock,
    CounterClock,
}

/// <summary>
/// Shows part of a picture, for progress bars and the like: filled from one side, or radially like a clock.
/// </summary>
public sealed class FilledSprite(string name, FillFrom from) : Sprite(name)
{
    /// <summary>The fraction of the picture that is shown, from 0 to 1.</summary>
    public float Fraction { get; set; } = 1;

    protected internal override void Draw(Painter painter, float opacity)
    {
        var share = Math.Clamp(Fraction, 0, 1);
        if (share == 0)
            return;
        var (size, pivot) = Frame();
        Span<Corner> pieces = stackalloc Corner[Shapes.MaxRadialCorners];
        var count = from switch
        {
            FillFrom.Clock => Shapes.CutRadial(pieces, -size * pivot, size, share),
            FillFrom.CounterClock => Shapes.CutRadial(pieces, -size * pivot, size, -share),
            FillFrom.Right => Shapes.Cut(pieces, -size * pivot, size, new(1 - share, 0), Vector2.One),
            FillFrom.Top => Shapes.Cut(pieces, -size * pivot, size, new(0, 1 - share), Vector2.One),
            FillFrom.Bottom => Shapes.Cut(pieces, -size * pivot, size, Vector2.Zero, new(1, share)),
            _ => Shapes.Cut(pieces, -size * pivot, size, Vector2.Zero, new(share, 1)),
        };
        painter.Draw(Picture, Place(), pieces[..count], Ink(opacity));
    }
}
