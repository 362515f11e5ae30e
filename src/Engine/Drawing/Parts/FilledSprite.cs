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
        var fraction = Math.Clamp(Fraction, 0, 1);
        if (fraction == 0)
            return;
        var (size, pivot) = Frame();
        Span<Corner> corners = stackalloc Corner[Shapes.MaxRadialCorners];
        var count = from switch
        {
            FillFrom.Clock => Shapes.CutRadial(corners, -size * pivot, size, fraction),
            FillFrom.CounterClock => Shapes.CutRadial(corners, -size * pivot, size, -fraction),
            FillFrom.Right => Shapes.Cut(corners, -size * pivot, size, new(1 - fraction, 0), Vector2.One),
            FillFrom.Top => Shapes.Cut(corners, -size * pivot, size, new(0, 1 - fraction), Vector2.One),
            FillFrom.Bottom => Shapes.Cut(corners, -size * pivot, size, Vector2.Zero, new(1, fraction)),
            _ => Shapes.Cut(corners, -size * pivot, size, Vector2.Zero, new(fraction, 1)),
        };
        painter.Draw(Picture, DrawTransform(), corners[..count], Ink(opacity));
    }
}
